#include "controller/ApplicationController.h"

#include "assets/Assets.h"
#include "controller/ApplicationStartupController.h"
#include "controller/LevelRunner.h"
#include "model/ApplicationModel.h"
#include "model/inventory/currency/newEconomyBonus.h"
#include "runtime/Device.h"
#include "runtime/EventLoop.h"
#include "util/TimeUtil.h"
#include "view/ApplicationView.h"
#include "view/MainMenuView.h"
#include "view/components/factories/FontFactory.h"
#include "view/sound/SoundController.h"

namespace {

void setUpTexts() {
    const auto& digits = Assets::common().textures.guiAtlas.get();
    single<FontFactory>().registerSpecialFont(*digits, FontFactory::BLUE_SMALL_FONT);
    single<FontFactory>().registerSpecialFont(*digits, FontFactory::RED_BIG_FONT);
    const auto& texts = Assets::strings().common;
    TimeUtil::setLocalizedTimeLabels(
        texts.timeDay, texts.timeHour, texts.timeMin, texts.timeSec, texts.timeDays, texts.timeHours);
}

} // namespace

ApplicationController::ApplicationController(ApplicationStartupController& startupController, int levelNumber)
    : _startupController(startupController), _model(startupController.model()), _view(startupController.view()),
      _levelNumber(levelNumber) {
    setUpTexts();
    SoundController::setSettingsModel(_model.settings);
    grantNewEconomyBonus(_model, _startupController.firstLaunch().version);
    _startupController.hideStartupScreen(Callback<>::to<&ApplicationController::showApplication>(this));
}

ApplicationController::~ApplicationController() = default;

void ApplicationController::showApplication() {
    // That of the start-up screen, the story and the run before.
    single<EventLoop>().post({lifetime(), [] { single<Device>().returnFreeMemory(); }});
    SoundController::playMusic(Assets::common().sounds.musicArea1);
    if (_levelNumber > 0) {
        mainMenuPlayHandler();
    } else {
        showMainMenu(false);
    }
}

void ApplicationController::showMainMenu(bool animated) {
    const auto menu = create<MainMenuView>(single<Device>().applicationVersion());
    menu->playDelegate.addFunction<&ApplicationController::mainMenuPlayHandler>(this);
    _view.showMainMenu(menu, animated);
}

void ApplicationController::mainMenuPlayHandler() {
    _view.hideMainMenu({lifetime(), [this] {
                            _levelRunner = std::make_unique<LevelRunner>(
                                std::max(1, _levelNumber), _model.config, _view.gameLayer());
                            _levelRunner->start();
                        }});
}
