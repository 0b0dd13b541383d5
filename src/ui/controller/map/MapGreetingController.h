#pragma once

#include "runtime/Disposable.h"

class ApplicationModel;
class GameStartPopupController;
class ITutorialsController;
class MapHud;

// Popups greet the player neither on his first levels, nor while a tutorial waits for the map.
bool startPopupsAllowed(const ApplicationModel& model, const ITutorialsController& tutorials);

// What greets the player on the map: the daily chest, and the tutorials that lead to his quests.
class MapGreetingController : public Disposable {
public:
    // All outlive the controller.
    MapGreetingController(
        ApplicationModel& model, ITutorialsController& tutorials, GameStartPopupController& gameStart)
        : _model(model), _tutorials(tutorials), _gameStart(gameStart) {}

    // Whenever the map has been shown, with its new HUD.
    void greet(MapHud& hud);

private:
    void offerDailyReward(MapHud& hud);

    void introduceQuests(MapHud& hud);
    void showWhenMapIsFree(const char* trigger, MapHud& hud);
    const char* questsTrigger() const;

    ApplicationModel& _model;
    ITutorialsController& _tutorials;
    GameStartPopupController& _gameStart;
};
