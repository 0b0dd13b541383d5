/*
 * Picks the tutorial for a trigger, shows it in its layer and tells the caller when it is over.
 * The triggers are matched against the player's situation, which is put together anew for each
 * question from the levels, the chosen level and the running game. A tutorial ends either through
 * its view, and is then passed, or through forceClose(), and is then put aside; both ways lead
 * through end(), which calls the waiting callback.
 */
#include "controller/tutorials/TutorialsController.h"

#include "assets/Assets.h"
#include "config/game/InventoryItemLocksConfig.h"
#include "controller/game/GameController.h"
#include "model/game/GameModel.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelsModel.h"
#include "tracking/ActionsTracker.h"
#include "util/log/Log.h"
#include "util/patchRawObject.h"
#include "view/tutorials/TutorialView.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {

// Starts from the common tutorials, or from empty JSON when there are none, and patches the mobile
// ones over them.
Json readTutorials() {
    const JsonTree& file = Assets::common().files.tutorials;
    const JsonTree& overlay = Assets::mobileCommon().files.mobileTutorials;
    Json tutorials = file ? *file : Json();
    if (overlay) {
        patchRawObject(*overlay, tutorials);
    }
    return tutorials;
}

} // namespace

TutorialsController::TutorialsController(CheckpointsModel& checkpoints, LevelsModel& levels,
    const InventoryItemLocksConfig& locks, UIElement& tutorialsLayer)
    : _levels(levels), _locks(locks), _tutorialsLayer(tutorialsLayer), _model(checkpoints, readTutorials()) {}

TutorialsController::~TutorialsController() = default;

bool TutorialsController::displayTutorial(const std::string& trigger, const Callback<>& onDone) {
    const auto active = activeTutorials(trigger);
    if (active.empty()) {
        onDone();
        return false;
    }
    forceClose(); // its own wait must not be forgotten
    // Of several tutorials with the same highest weight, the first one wins.
    _tutorialModel = *std::ranges::max_element(active, {}, &TutorialModel::weight);
    // Stored after forceClose(), which calls and clears the callback of the tutorial before.
    _finishCallback = onDone;
    Log::i(this, "Tutorial begins:", _tutorialModel->name);
    _tutorialView = create<TutorialView>(*_tutorialModel, runningGame());
    _tutorialView->closeDelegate.addFunction<&TutorialsController::view_closeHandler>(this);
    _tutorialView->targetLostDelegate.addFunction<&TutorialsController::forceClose>(this);
    _tutorialsLayer.addChild(_tutorialView);
    _tutorialsLayer.draw();
    _tutorialView->showFirstStep();
    return true;
}

bool TutorialsController::hasActiveTutorial(const std::string& trigger) const {
    return !activeTutorials(trigger).empty();
}

void TutorialsController::forceClose() {
    if (_tutorialView) {
        _model.putAside(*_tutorialModel);
        _tutorialView->removeFromParent();
        end();
    }
}

void TutorialsController::setPassed(const std::string& trigger) {
    for (const TutorialModel* tutorial : activeTutorials(trigger)) {
        _model.setPassed(*tutorial);
    }
}

void TutorialsController::view_closeHandler() {
    _model.setPassed(*_tutorialModel);
    end();
}

// What waited may show the next tutorial.
void TutorialsController::end() {
    // The view and the callback are cleared before the call, because onDone may start the next
    // tutorial, which sets both again.
    _tutorialView.reset();
    const auto onDone = std::exchange(_finishCallback, {});
    onDone();
}

GameModel* TutorialsController::runningGame() const {
    return _gameController && _gameController->hasGame() ? &_gameController->gameModel() : nullptr;
}

std::vector<const TutorialModel*> TutorialsController::activeTutorials(const std::string& trigger) const {
    // Until the levels are ready no tutorial is active, so displayTutorial() calls back at once.
    if (!_levels.ready()) {
        return {};
    }
    const LevelId* chosen = ActionsTracker::currentLevel();
    const int newest = _levels.maxPlayerLevel().id().levelGlobalIndex();
    const GameModel* game = runningGame();
    // The situation counts from 1, and 0 stands for no chosen level or no running game. Newest
    // index 4, chosen index 4 and layout index 0 give 5, 5 and 1.
    TutorialSituation situation{newest + 1, chosen ? chosen->levelGlobalIndex() + 1 : 0,
        game ? static_cast<int>(game->currentLayoutIndex()) + 1 : 0, {}};
    // Unlocked items matter when the newest level is the chosen one: with newest index 4, level 5
    // passes as 5 > 4, but level 4 does not.
    if (situation.puzzleLevel > newest) {
        situation.unlockedItems = _locks.getItemsUnlockedAt(newest);
    }
    return _model.getActiveTutorials(trigger, situation);
}
