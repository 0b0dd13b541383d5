#pragma once

#include "actions/AbstractAction.h"
#include "model/updates/ApplicationVersionInfo.h"
#include "model/updates/AssetVersionInfo.h"
#include "runtime/Timers.h"

class LoadFileRemoteAction;

// Asks the update server which versions of the game there are, and which files are new for the running one. The start
// of the game may wait for it, so it takes 15 seconds at most.
class CheckForUpdatesAction : public AbstractAction {
public:
    CheckForUpdatesAction(std::string versionsFileUrl, std::string baseUrl)
        : _versionsFileUrl(std::move(versionsFileUrl)), _baseUrl(std::move(baseUrl)) {}

    // The running version, and the newest one when that is another. None when the server doesn't know them.
    const std::optional<ApplicationVersionInfo>& currentApplicationVersionInfo() const { return _current; }
    const std::optional<ApplicationVersionInfo>& newApplicationVersionInfo() const { return _newest; }
    const std::vector<AssetVersionInfo>& changelist() const { return _changelist; }

protected:
    void start() override;
    void onDispose() override;

private:
    void load(const std::string& url, unsigned retryCount, const Callback<Sender>& handler);
    void versions_loadedHandler(const LoadFileRemoteAction& action);
    void changelist_loadedHandler(const LoadFileRemoteAction& action);
    void timeoutHandler();

    std::string _versionsFileUrl;
    std::string _baseUrl;
    std::shared_ptr<LoadFileRemoteAction> _loading;
    std::optional<ApplicationVersionInfo> _current;
    std::optional<ApplicationVersionInfo> _newest;
    std::vector<AssetVersionInfo> _changelist;
};
