#pragma once

#include "model/updates/CheckForUpdatesAction.h"

class UpdateAssetsAction;

// Looks for newer versions of the game and of its files, once in each start. The start waits for it only when that was
// last done more than five days ago, or when there were files that it doesn't have yet.
class UpdatesModel : public Disposable {
public:
    explicit UpdatesModel(std::vector<UpdateServerConfig> servers);

    // Whoever asks during a check shares it.
    std::shared_ptr<AbstractAction> checkForUpdates();
    bool checkForUpdatesRequired() const;
    bool checkForUpdatesComplete() const { return _checkComplete; }
    Delegate<> checkForUpdatesCompleteDelegate; // also when it has failed
    // The next start waits for its check, to tell in time what this one has found.
    void requireNextCheck();

    bool applicationUpdateAvailable() const { return _newest.has_value(); }
    bool applicationUpdateRequired() const { return _newest && _current && _current->deprecated; }

    // Files are new for this version. Load nothing of the packaged ones before they are there.
    bool assetsUpdateAvailable() const;
    std::shared_ptr<UpdateAssetsAction> updateAssets();
    // What was read at the very beginning has been replaced since: start again when this start is complete.
    bool restartRequired() const { return _restartRequired; }

    // "16.46", or "16.46 (1.0.4)" with the version of the updated files.
    std::string versionDescription() const;

private:
    using Date = std::optional<double>; // in milliseconds

    void readUpdatesInfo();
    void writeUpdatesInfo() const;
    void check_completeHandler(const CheckForUpdatesAction& action);
    void update_completeHandler(const UpdateAssetsAction& action);

    std::vector<UpdateServerConfig> _servers;
    std::shared_ptr<CheckForUpdatesAction> _check;
    bool _checkComplete = false;
    std::optional<ApplicationVersionInfo> _current;
    std::optional<ApplicationVersionInfo> _newest;
    std::shared_ptr<UpdateAssetsAction> _update; // that the server offers
    bool _restartRequired = false;

    Date _lastCheck;
    Date _lastAssetsUpdateAvailable;
    Date _lastAssetsUpdatePerformed;
};
