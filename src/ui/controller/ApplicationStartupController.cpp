/*
 * Takes the application from launch to completeDelegate through two gates. startup() waits for the
 * start-up screen and, where required, for the update check; then it creates the service and the
 * model and loads the assets. complete() waits for both the loader and the model. Each gate is
 * tried by every event that could open it, and lets only one call pass. If a newer application
 * version is required, the way ends at a dialog, and completeDelegate is not called.
 */
#include "controller/ApplicationStartupController.h"

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/ApplicationModel.h"
#include "model/updates/UpdateAssetsAction.h"
#include "runtime/Device.h"
#include "service/ApplicationService.h"
#include "service/backend/BackendLogger.h"
#include "service/system/ShowSystemDialogAction.h"
#include "tracking/ActionsTrackerHelperStorage.h"
#include "tracking/TrackingManager.h"
#include "util/DevClockHelper.h"
#include "util/ErrorFactory.h"
#include "util/StageHelper.h"
#include "util/log/Log.h"
#include "view/ApplicationView.h"
#include "view/screens/StartupScreenView.h"

ApplicationStartupController::ApplicationStartupController(const FirstLaunch& firstLaunch)
    : _firstLaunch(firstLaunch), _config(readStartupConfig(firstLaunch)), _updates(_config.updateServers) {
    Log::i(this, "Initializing.");
    // Added before the check begins, so that its result cannot be missed however soon it comes.
    _updates.checkForUpdatesCompleteDelegate.addFunction<&ApplicationStartupController::check_completeHandler>(this);
    _updates.checkForUpdates();
    // Texture size, scale and language have to be set before the first view is created and begins
    // to load.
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
                            // _screen is already empty when onDone runs, so the start-up screen
                            // can be hidden only once.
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

void ApplicationStartupController::check_completeHandler() {
    // Before completion a result is just another reason to try startup(). If that has already run
    // without waiting for the check, the call returns there, and complete() asks for the version
    // state itself.
    if (!_isComplete) {
        startup();
    } else if (_updates.applicationUpdateAvailable()) { // too late for this start
        _updates.requireNextCheck();
        if (_updates.applicationUpdateRequired()) {
            versionBlockedDelegate.call();
        }
    }
}

void ApplicationStartupController::screen_readyHandler() {
    _screenReady = true;
    startup();
}

void ApplicationStartupController::startup() {
    // A check that is not required holds nothing up: the start goes on, and the result may arrive
    // at any later time.
    const bool waitsForCheck = _updates.checkForUpdatesRequired() && !_updates.checkForUpdatesComplete();
    // An existing _model shows that the start has been made, so the second of the two events that
    // lead here changes nothing.
    if (!_screenReady || _model || waitsForCheck) {
        return;
    }
    Log::i(this, "Starting up.");
    DevClockHelper::initClockDevDiff();
    ActionsTrackerHelperStorage::initialize();
    _service = std::make_unique<ApplicationService>(_config, _firstLaunch);
    _model = std::make_unique<ApplicationModel>(*_service, _config.dataProcessor);
    _model->callWhenReady<&ApplicationStartupController::complete>(this);

    // The application's bundles form a single entry, so the list is either {bundles} or {update,
    // bundles}.
    _bundles = std::make_unique<BundlesLoader>(appAssets());
    std::vector<ILoader*> loaders = {_bundles.get()};
    if (_updates.assetsUpdateAvailable()) {
        _update = _updates.updateAssets();
        loaders.insert(loaders.begin(), &_update->loader());
    }
    _loader = std::make_unique<BundlesLoader>(std::move(loaders), true);
    _screen->follow(*_loader);
    // What is loaded already is handled directly. The return keeps the handler from being added as
    // well.
    if (_loader->isLoadingComplete()) {
        loader_completeHandler();
        return;
    }
    _loader->completeDelegate.addFunction<&ApplicationStartupController::loader_completeHandler>(this);
    _loader->load();
}

void ApplicationStartupController::loader_completeHandler() {
    // The packaged data is read once the loader is done, and before complete() asks whether the
    // model is ready.
    _model->readPackagedData();
    complete();
}

void ApplicationStartupController::complete() {
    // The loader and the model may finish in either order. If the loader is first, ready() is
    // still false and this returns; the model's own callback then gets through.
    if (_isComplete || !_loader->isLoadingComplete() || !_model->ready()) {
        return;
    }
    Log::i(this, "Complete.");
    _isComplete = true;
    const auto& errors = Assets::strings().common.errors;
    // These texts belong to the loaded strings, so they cannot be handed on any earlier.
    ErrorFactory::setErrorsTexts(errors.wrongQMToken, errors.invalidFBSession);
    const bool isBlocked = _updates.applicationUpdateRequired();
    // A required version is offered even on the first launch, an optional one only on later
    // launches.
    if (isBlocked || (_updates.applicationUpdateAvailable() && !_firstLaunch.isNow)) { // whom the story greets
        offerNewVersion();
    }
    // The start stops here for good: _isComplete is already set, so no later call gets past the
    // check at the top, and neither reporting nor completeDelegate follows.
    if (isBlocked) {
        _updates.requireNextCheck();
        ErrorFactory::reportError(this, "Application has been blocked because the app version is deprecated.");
        return;
    }
    // Tracking has to exist before the delegate's listeners start the rest of the application.
    startReporting();
    completeDelegate.call();
}

void ApplicationStartupController::offerNewVersion() {
    const auto& texts = Assets::strings().common.localNotifications;
    _service->localNotifications.setNotificationBadgeNumber(1);
    // A required version leaves no choice but to confirm; an optional one can be declined.
    const auto dialog =
        _updates.applicationUpdateRequired()
            ? _service->system.showModalConfirmationDialog(
                  texts.versionsTitle, texts.versionsDeprecatedMessage, texts.versionsDeprecatedApplyLabel)
            : _service->system.showModalYesNoDialog(texts.versionsTitle, texts.versionsUpdateAvailableMessage,
                  texts.versionsUpdateAvailableApplyLabel, texts.versionsUpdateAvailableCancelLabel);
    dialog->triggerOnComplete(lifetime(), [this](const AbstractAction& action) {
        // Asked again when the dialog closes, since a check may have finished while it was open.
        // Declining an optional version then does nothing, accepting it opens the store once, and
        // a required one opens the store whatever the answer.
        const bool required = _updates.applicationUpdateRequired(); // without it there is no way on
        if (action.success() || required) {
            single<Device>().openUrl(_config.appleAppStoreUrl);
        }
        if (required) {
            offerNewVersion(); // for who comes back without it
        }
    });
}

// Needs the model's player and levels, so it is called only from complete(), when the model is
// ready.
void ApplicationStartupController::startReporting() {
    const std::string& uuid = _model->player.uuid();
    _tracking = std::make_unique<TrackingManager>(_config, _firstLaunch, uuid, _model->levels);
    // The backend logger is optional; without one among the loggers this step is skipped.
    if (BackendLogger* logger = BackendLogger::getFromLoggers()) {
        logger->init(_service->backend, uuid);
    }
    _service->pushNotifications.setVersionTag(_updates.versionDescription());
}
