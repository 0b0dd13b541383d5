#pragma once

#include "controller/AvatarsController.h"
#include "controller/GameEndController.h"
#include "controller/friends/FriendsController.h"
#include "controller/game/GameController.h"
#include "controller/game/GameStartPopupController.h"
#include "controller/map/MapController.h"
#include "controller/map/MapGreetingController.h"
#include "controller/treasureHunt/TreasureHuntController.h"
#include "controller/tutorials/TutorialsController.h"
#include "model/inventory/LevelInventoryModel.h"
#include "util/delegate/EmptyReadyDelegate.h"
#include "view/ComponentsFactory.h"

class ApplicationStartupController;
class ApplicationView;

// Leads the player from screen to screen. It is made when the start-up is complete, and holds the controllers of all
// features, each made after those that it needs.
class ApplicationController : public Disposable {
public:
    // Begins with a game of that level, counted from 1; with 0 as every player does.
    ApplicationController(ApplicationStartupController& startupController, int levelNumber);
    ~ApplicationController() override;

    Delegate<> mapShownDelegate; // with all that it needs
    Delegate<> mapLeftDelegate; // for a game or the menu

    bool isOnMap() const { return _state == State::MAP; }

    // At once, or when the player leaves the level that he plays. The first one begins with the story.
    void callOutsideLevel(const Callback<>& callback) { _outsideLevel.callWhenReady(callback); }

    // The player looks at something else.
    void pause() { _gameController.pause(); }

private:
    using Items = GameController::Items;
    enum class State { STARTUP, MENU, MAP, GAME };

    void showApplication();
    void model_dataSynchronizedHandler(bool isNewLogin);
    void facebook_permissionChangedHandler();
    void showQuests();
    void showMainMenu();
    void showMap();
    void showGame(const Items& powerUps);
    template <class Function>
    void leaveScreen(State nextState, Function showNext);

    void showMapView();
    const LevelModel& levelToFocus() const;
    const LevelModel& newestOpenLevel() const;
    void offerNewestLevel();
    void levelSelectedHandler(const LevelModel& level);
    void selectLevel(const LevelModel& level);
    void gameStartPopup_playHandler(AbstractPopup& popup, const Items& powerUps);
    void gameStartPopup_openedHandler();
    void gameStartPopup_closedHandler();

    void showGameView();
    void game_finishedHandler(const GameEndModel& result);
    void replayLevel();

    // While the next screen's files are loaded, an overlay covers the stage, unless it takes only a moment.
    void coverLoading(const ILoader* loader);
    void showWhenUncovered(void (ApplicationController::*show)());

    ApplicationStartupController& _startupController;
    ApplicationModel& _model;
    ApplicationView& _view;
    ComponentsFactory _factory;
    AvatarsController _avatars;
    TutorialsController _tutorials;
    LevelInventoryModel _inventory;
    const AbstractLevelPopup::Surroundings _levelPopupSurroundings;
    GameStartPopupController _gameStartController;
    MapController _mapController;
    GameController _gameController;
    GameEndController _gameEndController;
    MapGreetingController _greetingController;
    TreasureHuntController _treasureHuntController;
    FriendsController _friendsController;

    State _state = State::STARTUP;
    EmptyReadyDelegate _outsideLevel;
    std::unique_ptr<Lifetime> _visit; // of the present screen: what is still planned there ends with it
    std::weak_ptr<AbstractPopup> _loadingPopup;
    Callback<> _uncoveredHandler;
    const LevelModel* _selectedLevel = nullptr; // none until the first choice
    const LevelModel* _lastSelectedMaxLevel = nullptr; // the newest one at that time
    bool _isBusy = false; // with a popup that was there before the map
    bool _isLoginNew = false; // and nothing has been read since
    bool _isFirstLaunchShow; // a new player is led to his first game
};
