#pragma once

#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "model/updates/UpdatesModel.h"
#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

class ApplicationModel;
class ApplicationService;
class ApplicationView;
class BundlesLoader;
class ILoader;
class StartupScreenView;
class TrackingManager;

// Takes the game from an empty stage to all that its first screen needs: configuration, start-up screen, services,
// models and the first files. Each step is tried at everything that it may wait for, and runs once.
class ApplicationStartupController : public Disposable {
public:
    explicit ApplicationStartupController(const FirstLaunch& firstLaunch);
    ~ApplicationStartupController() override;

    Delegate<> completeDelegate;
    // After the completion: this version works no longer, and the player must hear it from offerNewVersion().
    Delegate<> versionBlockedDelegate;
    void offerNewVersion();

    const FirstLaunch& firstLaunch() const { return _firstLaunch; }
    const ApplicationStartupConfig& config() const { return _config; }
    ApplicationView& view() const { return *_view; }
    ApplicationModel& model() const { return *_model; } // from the completion on

    // An update has replaced what this start began with.
    bool restartRequired() const { return _updates.restartRequired(); }

    std::string versionDescription() const { return _updates.versionDescription(); }

    void hideStartupScreen(const Callback<>& onDone);

private:
    void prepareAssets();
    std::vector<ILoader*> appAssets() const;

    void check_completeHandler();
    void screen_readyHandler();
    void loader_completeHandler();

    void startup();
    void complete();
    void startReporting();

    const FirstLaunch _firstLaunch;
    const ApplicationStartupConfig _config;
    UpdatesModel _updates;
    std::shared_ptr<ApplicationView> _view;
    std::shared_ptr<StartupScreenView> _screen;
    bool _screenReady = false;
    std::unique_ptr<ApplicationService> _service;
    std::unique_ptr<ApplicationModel> _model;
    std::shared_ptr<UpdateAssetsAction> _update;
    std::unique_ptr<BundlesLoader> _bundles;
    std::unique_ptr<BundlesLoader> _loader; // of the update, and then the bundles
    std::unique_ptr<TrackingManager> _tracking;
    bool _isComplete = false;
};
