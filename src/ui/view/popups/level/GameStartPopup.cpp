/*
 * Adds to the common start popup what belongs to a first try: the stars of the player's high
 * score, a tutorial once it is shown, and a quests button if the factory gives one.
 */
#include "view/popups/level/GameStartPopup.h"

#include "assets/Assets.h"
#include "model/levels/LevelModel.h"
#include "model/scores/PlayerHighScoreModel.h"
#include "view/ComponentsFactory.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/TutorialInteractiveObjects.h"
#include "view/tutorials/TutorialsTriggers.h"

GameStartPopup::GameStartPopup(const Surroundings& surroundings, const LevelModel& level)
    : AbstractGameStartPopup(surroundings, level, static_cast<int>(level.playerHighScore().stars()),
          Assets::strings().common.buttons.playLabel) {
    // The name is how a tutorial finds the button, so it has to match the one used there.
    single<TutorialInteractiveObjects>().addObject("gameStartPopup_playButton", *_playButton);
    if (const auto questsButton = surroundings.factory.getQuestsButton()) {
        addQuestsButton(questsButton);
    }
}

// Beside the play button, with their lower edges on one line.
void GameStartPopup::addQuestsButton(const std::shared_ptr<Button>& button) {
    // The lower edge lies 130 below the content: with a height of 1400 and a button of 200, y is
    // 1330 and the edge 1530.
    button->setPosition(818, _contentContainer->height() + 130 - button->height());
    button->triggeredSignal().addFunction(Callback<>(lifetime(), [this] { _showQuestsHandler(); }));
    _contentContainer->addChild(button);
    _elementsAnimator.addElement(button);
}

void GameStartPopup::onShowComplete() {
    _surroundings.tutorials.displayTutorial(TutorialsTriggers::LEVEL_START_POPUP_OPENED);
    AbstractGameStartPopup::onShowComplete();
}
