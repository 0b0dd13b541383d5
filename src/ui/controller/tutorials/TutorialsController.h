/*
 * Declares the controller that runs one tutorial at a time. The view, its model and the finish
 * callback belong together: they are set when a tutorial starts, and the existence of the view
 * decides whether one is active.
 */
#pragma once

#include "model/tutorials/TutorialsModel.h"
#include "runtime/Disposable.h"
#include "view/tutorials/ITutorialsController.h"

class GameController;
class GameModel;
class LevelsModel;
class TutorialView;
class UIElement;
struct InventoryItemLocksConfig;

// Shows the tutorial that belongs to a moment of the game, in the tutorials layer above everything else.
class TutorialsController : public ITutorialsController, public Disposable {
public:
    TutorialsController(CheckpointsModel& checkpoints, LevelsModel& levels, const InventoryItemLocksConfig& locks,
        UIElement& tutorialsLayer);
    ~TutorialsController() override;

    bool displayTutorial(const std::string& trigger, const Callback<>& onDone = {}) override;
    bool hasActiveTutorial(const std::string& trigger) const override;
    bool isActive() const override { return _tutorialView != nullptr; }
    void forceClose() override;
    void setPassed(const std::string& trigger) override;

    // Whose layouts and pairs tutorials ask for.
    void registerGameController(GameController& controller) { _gameController = &controller; }

private:
    void view_closeHandler();
    void end();
    GameModel* runningGame() const;
    std::vector<const TutorialModel*> activeTutorials(const std::string& trigger) const;

    LevelsModel& _levels;
    const InventoryItemLocksConfig& _locks;
    UIElement& _tutorialsLayer;
    TutorialsModel _model;
    // Null until a controller registers; tutorials then see no running game.
    GameController* _gameController = nullptr;
    // Points at a tutorial from _model and is read just while a view exists. It is not cleared at
    // the end.
    const TutorialModel* _tutorialModel = nullptr;
    std::shared_ptr<TutorialView> _tutorialView;
    // Called when the tutorial ends, whether it was passed or put aside.
    Callback<> _finishCallback;
};
