#pragma once

#include "actions/AbstractAction.h"
#include "assets/ManualLoader.h"
#include "model/updates/AssetVersionInfo.h"

#include <set>

class LoadFileRemoteAction;

// Loads what an update has changed, checks it, and then lets all of it count at once. The start of the game waits for
// it, a minute at most; the next start goes on where this one has ended.
class UpdateAssetsAction : public AbstractAction {
public:
    UpdateAssetsAction(const Version& assetsVersion, const std::vector<AssetVersionInfo>& changelist);

    // Whether it has anything to load that has not been rejected.
    bool isWanted() const;

    // Stands for the update among the bundles that the start loads.
    ILoader& loader() { return _loader; }

    // Whether the files that it loads include this one.
    bool replaces(const std::string& assetPath) const;

protected:
    void start() override;
    void onDispose() override;

private:
    void prepareFolder();
    void loadNext();
    void file_loadedHandler(const LoadFileRemoteAction& action);
    void keepNext();
    void switchOver();
    void giveRoomBack(const std::string& errorMessage);
    void timeoutHandler();
    void finish(bool success, const std::string& errorMessage = {});

    Version _assetsVersion;
    std::string _name;
    std::vector<AssetVersionInfo> _files; // to be loaded
    std::size_t _next = 0;
    std::vector<std::string> _kept; // to be taken over from the set that counts now
    std::string _folder;
    std::set<std::string> _paths; // what is there
    ManualLoader _loader;
    std::shared_ptr<LoadFileRemoteAction> _loading;
};
