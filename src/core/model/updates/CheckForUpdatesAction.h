#pragma once

#include "actions/AbstractAction.h"
#include "config/ApplicationStartupConfig.h"
#include "model/updates/ApplicationVersionInfo.h"
#include "model/updates/AssetVersionInfo.h"
#include "runtime/Timers.h"

class LoadFileRemoteAction;

// Asks the update server which versions of the game there are, and which files are new for the running one. The start
// of the game may wait for it, so it takes 15 seconds at most.
//
// The next server is asked when one doesn't know the running version or its files: an update that names a wrong address
// is not the last one.
class CheckForUpdatesAction : public AbstractAction {
public:
    explicit CheckForUpdatesAction(std::vector<UpdateServerConfig> servers) : _servers(std::move(servers)) {}

    // The running version, and the newest one when that is another. None when the server doesn't know them.
    const std::optional<ApplicationVersionInfo>& currentApplicationVersionInfo() const { return _current; }
    const std::optional<ApplicationVersionInfo>& newApplicationVersionInfo() const { return _newest; }
    const std::vector<AssetVersionInfo>& changelist() const { return _changelist; }

protected:
    void start() override;
    void onDispose() override;

private:
    void askServer();
    void load(const std::string& url, unsigned retryCount, const Callback<Sender>& handler);
    void versions_loadedHandler(const LoadFileRemoteAction& action);
    void changelist_loadedHandler(const LoadFileRemoteAction& action);
    void finish(const LoadFileRemoteAction& action, bool isKnown);
    void timeoutHandler();

    std::vector<UpdateServerConfig> _servers; // that are left, with the one that is asked
    std::shared_ptr<LoadFileRemoteAction> _loading;
    std::optional<ApplicationVersionInfo> _current;
    std::optional<ApplicationVersionInfo> _newest;
    std::vector<AssetVersionInfo> _changelist;
};
