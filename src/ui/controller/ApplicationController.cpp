#include "controller/ApplicationController.h"

#include "assets/Assets.h"
#include "controller/ApplicationStartupController.h"
#include "display/FrameClock.h"
#include "model/ApplicationModel.h"
#include "model/inventory/currency/newEconomyBonus.h"
#include "model/levels/LevelId.h"
#include "runtime/Device.h"
#include "runtime/EventLoop.h"
#include "service/ApplicationService.h"
#include "tracking/ActionsTracker.h"
#include "view/ApplicationView.h"
#include "view/MainMenuView.h"
#include "view/components/factories/FontFactory.h"
#include "view/game/GameView.h"
#include "view/game/hud/GameHud.h"
#include "view/map/MapView.h"
#include "view/map/hud/MapHud.h"
#include "view/map/hud/MapHudTopPanel.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/StatePreloaderPopup.h"
#include "view/sound/SoundController.h"
#include "view/tutorials/TutorialsTriggers.h"

#include <algorithm>

namespace {

// Before the newest level's start popup opens by itself, and before a new player's first game begins.
constexpr auto START_POPUP_DELAY = 1000ms;
constexpr auto FIRST_GAME_DELAY = 5000ms;
// Most levels are there sooner, and nobody could read what flashes up.
constexpr auto LOADING_COVER_DELAY = 250ms;

void setUpFonts() {
    const auto& digits = Assets::common().textures.guiAtlas.get();
    single<FontFactory>().registerSpecialFont(*digits, FontFactory::BLUE_SMALL_FONT);
    single<FontFactory>().registerSpecialFont(*digits, FontFactory::RED_BIG_FONT);
}

} // namespace

ApplicationController::ApplicationController(ApplicationStartupController& startupController, int levelNumber)
    : _startupController(startupController), _model(startupController.model()), _view(startupController.view()),
      _factory(_model), _avatars(_model.facebook),
      _tutorials(_model.checkpoints, _model.levels, _model.config.inventoryItemsLocks, _view.tutorialsLayer()),
      _inventory(_model.inventory, _model.config.inventoryItemsLocks), _levelPopupSurroundings{_model.config,
                                                                           _model.levels, _inventory, _tutorials,
                                                                           _factory},
      _gameStartController(_levelPopupSurroundings,
          {.play = AbstractGameStartPopup::PlayHandler::to<&ApplicationController::gameStartPopup_playHandler>(this),
              .showQuests = Callback<>::to<&ApplicationController::showQuests>(this),
              .opened = Callback<>::to<&ApplicationController::gameStartPopup_openedHandler>(this),
              .closed = Callback<>::to<&ApplicationController::gameStartPopup_closedHandler>(this)}),
      _mapController(_model, _factory, _tutorials,
          {lifetime(), [this] { showWhenUncovered(&ApplicationController::showMapView); }},
          Callback<LevelModel&>::to<&ApplicationController::levelSelectedHandler>(this)),
      _gameController({_model, _tutorials, _factory, _view.screensLayer()},
          {lifetime(), [this] { showWhenUncovered(&ApplicationController::showGameView); }},
          Callback<const GameEndModel&>::to<&ApplicationController::game_finishedHandler>(this)),
      _gameEndController(_model, _levelPopupSurroundings, _gameController,
          {.leave = Callback<>::to<&ApplicationController::showMap>(this),
              .replay = Callback<>::to<&ApplicationController::replayLevel>(this)}),
      _greetingController(_model, _tutorials, _gameStartController),
      _treasureHuntController(_model.treasureHunt, {lifetime(), [this] { _mapController.playNewestLevel(); }}),
      _friendsController(_model, _tutorials, _factory), _isFirstLaunchShow(startupController.firstLaunch().isNow) {
    setUpFonts();
    SoundController::setSettingsModel(_model.settings);
    grantNewEconomyBonus(_model, _startupController.firstLaunch().version);
    _tutorials.registerGameController(_gameController);
    _model.dataSynchronizedDelegate.addFunction<&ApplicationController::model_dataSynchronizedHandler>(this);
    _model.services.facebook.connectedStateChangedDelegate.addFunction({lifetime(), [this] { _isLoginNew = true; }});
    _model.facebook.friendsPermissionChangedDelegate
        .addFunction<&ApplicationController::facebook_permissionChangedHandler>(this);
    _mapController.quitDelegate.addFunction<&ApplicationController::showMainMenu>(this);
    mapLeftDelegate.addFunction<&MapController::leave>(&_mapController);
    mapShownDelegate.addFunction(
        {lifetime(), [this] { _treasureHuntController.onEnterMapView(_mapController.view()->hud().topPanel()); }});
    mapLeftDelegate.addFunction<&TreasureHuntController::onLeaveMapView>(&_treasureHuntController);
    mapShownDelegate.addFunction<&FriendsController::onEnterMapView>(&_friendsController);
    mapLeftDelegate.addFunction<&FriendsController::onLeaveMapView>(&_friendsController);
    _model.fbConnectReward.grantRewardSuccessDelegate.addFunction(
        {lifetime(), [this] { _friendsController.onConnectRewardGranted(_state == State::GAME); }});
    if (levelNumber > 0) {
        const int index = std::min(levelNumber, LevelId::totalLevelsCount()) - 1;
        selectLevel(_model.levels.getLevel(*LevelId::getLevelIdByLevelGlobalIndex(index)));
    }
    if (_isFirstLaunchShow) {
        Assets::map().textures.lookAtArea(0); // which the story leads to
    } else {
        _outsideLevel.setAsReady();
    }
    const Callback<> offerNewVersion(lifetime(), [this] { _startupController.offerNewVersion(); });
    _startupController.versionBlockedDelegate.addFunction(
        {lifetime(), [this, offerNewVersion] { callOutsideLevel(offerNewVersion); }});
    ActionsTracker::trackCheckpoint("gameLoaded");
    _startupController.hideStartupScreen(Callback<>::to<&ApplicationController::showApplication>(this));
}

ApplicationController::~ApplicationController() = default;

void ApplicationController::showApplication() {
    // That of the start-up screen, the story and the run before.
    single<EventLoop>().post({lifetime(), [] { single<Device>().returnFreeMemory(); }});
    SoundController::playMusic(Assets::common().sounds.musicArea1);
    if (_selectedLevel) {
        showGame({});
    } else if (_isFirstLaunchShow) {
        showMap();
    } else {
        showMainMenu();
    }
}

// Another device may have come further. Who has connected here is told that he sees his friends now, unless a popup
// with his coins for it is on its way and says so too.
void ApplicationController::model_dataSynchronizedHandler(bool isNewLogin) {
    _mapController.update();
    if (isNewLogin && isOnMap() && _model.fbConnectReward.isGranted()) {
        PopupsLayer::getInstance()->add(create<AlertPopup>(AlertPopup::FACEBOOK_CONNECTED), {.forced = true});
    }
}

// The network may have died since the login. That is told once, but not over a game; then it is asked again unseen.
void ApplicationController::facebook_permissionChangedHandler() {
    if (std::exchange(_isLoginNew, false) && !_model.facebook.permissionsKnown() && _state != State::GAME) {
        PopupsLayer::getInstance()->add(create<AlertPopup>(AlertPopup::CONNECTION_ERROR), {.forced = true});
    }
}

void ApplicationController::showQuests() {
    _gameStartController.closeGameStartPopup();
    PopupsLayer::getInstance()->add(_factory.getQuestsPopup(
        _tutorials, Callback<const Quest&>::to<&MapController::playForQuest>(&_mapController)));
}

void ApplicationController::showMainMenu() {
    const bool isFirst = _state == State::STARTUP;
    ILoader& picture = Assets::preloaded();
    if (!picture.isLoadingComplete()) {
        picture.load(); // while the present screen leaves
    }
    leaveScreen(State::MENU, [this, isFirst, &picture] {
        const Callback<> show(*_visit, [this, isFirst] {
            const auto menu = create<MainMenuView>(_startupController.versionDescription(), _model);
            menu->playDelegate.addFunction<&ApplicationController::showMap>(this);
            // The start-up screen, which has just gone, showed the same picture.
            isFirst ? _view.showScreenAtOnce(menu) : _view.showScreen(menu);
        });
        picture.isLoadingComplete() ? show() : picture.completeDelegate.addFunction(show);
    });
}

void ApplicationController::showMap() {
    Assets::map().textures.lookAtArea(levelToFocus().id().areaIndex()); // read while the present screen leaves
    leaveScreen(State::MAP, [this] {
        _isBusy = PopupsLayer::getInstance()->hasOpenOrWaitingPopup();
        coverLoading(_mapController.prepare()); // which may add news of a new area
    });
}

void ApplicationController::showGame(const Items& powerUps) {
    if (std::exchange(_isFirstLaunchShow, false)) {
        _tutorials.forceClose();
    }
    leaveScreen(State::GAME,
        [this, powerUps] { coverLoading(_gameController.prepare(*_selectedLevel, powerUps, _inventory)); });
}

template <class Function>
void ApplicationController::leaveScreen(State nextState, Function showNext) {
    if (isOnMap()) {
        mapLeftDelegate.call();
    }
    _state = nextState;
    nextState == State::GAME || _isFirstLaunchShow ? _outsideLevel.reset() : _outsideLevel.setAsReady();
    _visit = std::make_unique<Lifetime>();
    _view.setTouchable(true);
    _view.hideScreen({*_visit, [this, showNext] {
                          _mapController.release();
                          _gameController.release();
                          if (_state != State::MENU) {
                              Assets::preloaded().unload(); // the menu's picture, the largest of all
                          }
                          showNext();
                      }});
}

void ApplicationController::coverLoading(const ILoader* loader) {
    if (!loader) {
        return;
    }
    single<FrameClock>().timers().once(LOADING_COVER_DELAY, *_visit, [this, loader] {
        if (!loader->isLoadingComplete()) {
            const auto popup = create<StatePreloaderPopup>();
            _loadingPopup = popup;
            PopupsLayer::getInstance()->add(popup, {.onClosed = {lifetime(), [this] { _uncoveredHandler(); }}});
        }
    });
}

void ApplicationController::showWhenUncovered(void (ApplicationController::*show)()) {
    if (const auto popup = std::exchange(_loadingPopup, {}).lock()) {
        _uncoveredHandler = {*_visit, [this, show] { (this->*show)(); }};
        PopupsLayer::getInstance()->deletePopup(*popup);
    } else {
        (this->*show)();
    }
}

void ApplicationController::showMapView() {
    const LevelModel& level = levelToFocus();
    MapView& map = *_mapController.view();
    _view.showScreen(_mapController.view());
    if (level.passed() && &level == &_model.levels.lastAvailableLevel()) {
        map.focusOnComingSoon();
    } else if (_isFirstLaunchShow) {
        _view.setTouchable(false); // a popup that opened now would lie over the first game
        const auto showTutorial = [this] {
            _view.setTouchable(true);
            _tutorials.displayTutorial(TutorialsTriggers::MAP_SHOWN);
        };
        map.focusOnLevel(level, {.animate = true, .fromAbove = true, .onFocused = {*_visit, showTutorial}});
        selectLevel(level);
        single<FrameClock>().timers().once(FIRST_GAME_DELAY, *_visit, [this] { showGame({}); });
    } else {
        map.focusOnLevel(level);
        offerNewestLevel();
    }
    if (!_selectedLevel) {
        selectLevel(newestOpenLevel()); // for whoever opens a start popup before the player has chosen
    }
    // What greets the player here queues now, ahead of the start popup.
    mapShownDelegate.call();
    _greetingController.greet(map.hud());
}

// The newest level when it is a new one, else the one that was played. Who has passed only the first one is led on.
const LevelModel& ApplicationController::levelToFocus() const {
    const LevelModel& maxLevel = _model.levels.maxPlayerLevel();
    const bool isBeginner = maxLevel.isLower(2);
    return _selectedLevel && _lastSelectedMaxLevel == &maxLevel && !isBeginner ? *_selectedLevel : maxLevel;
}

// The newest one, or that before the gate which he has to open first.
const LevelModel& ApplicationController::newestOpenLevel() const {
    const LevelModel& newest = _model.levels.maxPlayerLevel();
    return _mapController.isMaxLevelOpen() ? newest : _model.levels.getArea(newest.id().areaIndex() - 1)->lastLevel();
}

// Unless the player is busy with something else already, such as a level for a quest.
void ApplicationController::offerNewestLevel() {
    if (!_mapController.isMaxLevelOpen() || _isBusy) {
        if (!_gameStartController.hasPopup()) {
            gameStartPopup_closedHandler();
        }
        return;
    }
    _view.setTouchable(false);
    single<FrameClock>().timers().once(START_POPUP_DELAY, *_visit, [this] {
        _view.setTouchable(true);
        selectLevel(newestOpenLevel()); // scores from another device may have led on to a gate meanwhile
        _gameStartController.showGameStartPopup();
    });
}

void ApplicationController::levelSelectedHandler(const LevelModel& level) {
    if (!isOnMap()) { // the map was still on its way to the level when a game began
        return;
    }
    selectLevel(level);
    if (_isFirstLaunchShow) {
        showGame({});
    } else {
        _gameStartController.showGameStartPopup();
    }
}

void ApplicationController::selectLevel(const LevelModel& level) {
    _selectedLevel = &level;
    _lastSelectedMaxLevel = &_model.levels.maxPlayerLevel();
    _mapController.setSelectedLevel(level);
    _gameStartController.setLevel(level);
    _inventory.setLevel(level.id());
    ActionsTracker::setCurrentLevel(level.id());
}

// What waits behind the popup only tells something, or can be had again from the map. It must not lie over the level.
void ApplicationController::gameStartPopup_playHandler(AbstractPopup& popup, const Items& powerUps) {
    PopupsLayer::getInstance()->deletePopup(popup);
    PopupsLayer::getInstance()->deleteWaitingPopups();
    showGame(powerUps);
}

// The map's own play button would shine through below the popup.
void ApplicationController::gameStartPopup_openedHandler() {
    if (const auto& map = _mapController.view()) {
        map->hud().hideBottomPanel();
    }
}

void ApplicationController::gameStartPopup_closedHandler() {
    if (const auto& map = _mapController.view()) {
        map->hud().show(true);
    }
}

void ApplicationController::showGameView() {
    _view.showScreen(_gameController.view(), {*_visit, [this] { _gameController.startLevel(); }});
}

void ApplicationController::game_finishedHandler(const GameEndModel& result) {
    _gameEndController.handle(result, *_selectedLevel);
}

void ApplicationController::replayLevel() {
    _gameStartController.showGameStartPopup(Callback<>::to<&ApplicationController::showMap>(this));
}
