#include "controller/ApplicationStartupController.h"

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/ApplicationModel.h"
#include "service/ApplicationService.h"
#include "util/DevClockHelper.h"
#include "util/ErrorFactory.h"
#include "util/StageHelper.h"
#include "util/log/Log.h"
#include "view/ApplicationView.h"
#include "view/screens/StartupScreenView.h"

ApplicationStartupController::ApplicationStartupController(const FirstLaunch& firstLaunch)
    : _firstLaunch(firstLaunch), _config(readStartupConfig(firstLaunch)) {
    Log::i(this, "Initializing.");
    prepareAssets();
    _view = create<ApplicationView>();
    single<Screen>().stage().addChild(_view);
    _screen = create<StartupScreenView>(_firstLaunch.isNow);
    _view->screensLayer().addChild(_screen);
    _view->screensLayer().draw();
    _screen->load(Callback<>::to<&ApplicationStartupController::screen_readyHandler>(this));
}

ApplicationStartupController::~ApplicationStartupController() = default;

void ApplicationStartupController::hideStartupScreen(const Callback<>& onDone) {
    _screen->playOutro({lifetime(), [this, onDone] {
                            std::exchange(_screen, {})->removeFromParent();
                            onDone();
                        }});
}

void ApplicationStartupController::prepareAssets() {
    StageHelper::init({768});
    auto& settings = single<AssetsSettings>();
    settings.texturesSize = static_cast<unsigned>(StageHelper::texturesSize());
    settings.texturesScaleFactor = StageHelper::scaleFactor();
    Assets::strings().setLanguageKey(_config.languageKey);
}

std::vector<ILoader*> ApplicationStartupController::appAssets() const {
    std::vector<ILoader*> bundles = {
        &Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon(), &Assets::map()};
    if (_firstLaunch.isNow) { // which leads to the first level without a pause
        bundles.insert(bundles.end(), {&Assets::game(), &Assets::area(), &Assets::game().level});
    }
    return bundles;
}

void ApplicationStartupController::screen_readyHandler() {
    _screenReady = true;
    startup();
}

void ApplicationStartupController::startup() {
    if (!_screenReady || _model) {
        return;
    }
    Log::i(this, "Starting up.");
    DevClockHelper::initClockDevDiff();
    _service = std::make_unique<ApplicationService>(_config, _firstLaunch);
    _model = std::make_unique<ApplicationModel>(*_service, _config.dataProcessor);
    _model->callWhenReady<&ApplicationStartupController::complete>(this);

    _loader = std::make_unique<BundlesLoader>(appAssets());
    _screen->follow(*_loader);
    if (_loader->isLoadingComplete()) {
        loader_completeHandler();
        return;
    }
    _loader->completeDelegate.addFunction<&ApplicationStartupController::loader_completeHandler>(this);
    _loader->load();
}

void ApplicationStartupController::loader_completeHandler() {
    _model->readPackagedData();
    complete();
}

void ApplicationStartupController::complete() {
    if (_isComplete || !_loader->isLoadingComplete() || !_model->ready()) {
        return;
    }
    Log::i(this, "Complete.");
    _isComplete = true;
    const auto& errors = Assets::strings().common.errors;
    ErrorFactory::setErrorsTexts(errors.wrongQMToken, errors.invalidFBSession);
    completeDelegate.call();
}
