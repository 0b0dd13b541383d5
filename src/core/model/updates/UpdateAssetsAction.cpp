#include "model/updates/UpdateAssetsAction.h"

#include "assets/UpdatedAssets.h"
#include "runtime/Device.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/digests.h"
#include "service/LoadFileRemoteAction.h"
#include "util/JSONFileHelper.h"
#include "util/disposeObject.h"
#include "util/sprintf.h"

#include <algorithm>
#include <numeric>

namespace {

const std::string ASSETS_FOLDER = "app-storage:/assets/";

// Tells it from all others that the server has had. Addresses don't: they may lead to another mirror, or carry another
// signature, at each reading. Nor does the order of the files, but that of a file's copies does, as the first one
// counts.
std::string nameOf(const Version& assetsVersion, std::vector<AssetVersionInfo> changelist) {
    std::ranges::stable_sort(changelist, {}, &AssetVersionInfo::assetPath);
    std::string update = single<Device>().applicationVersion() + " " + assetsVersion.toString();
    for (const AssetVersionInfo& file : changelist) {
        update += util::sprintf("\n%s %s %s", file.assetPath, file.version, file.size);
    }
    return md5(update);
}

// All files of a first update, else those that are newer than what is installed. Of several copies of a file the
// first one counts.
std::vector<AssetVersionInfo> chooseFiles(
    const Version& assetsVersion, const std::vector<AssetVersionInfo>& changelist) {
    const auto& installed = single<UpdatedAssets>().assetsVersion();
    std::vector<AssetVersionInfo> files;
    for (const AssetVersionInfo& file : changelist) {
        const bool isNew = !installed || (file.version > *installed && file.version <= assetsVersion);
        if (isNew && std::ranges::find(files, file.assetPath, &AssetVersionInfo::assetPath) == files.end()) {
            files.push_back(file);
        }
    }
    return files;
}

double sizeOf(const std::vector<AssetVersionInfo>& files) {
    return std::accumulate(
        files.begin(), files.end(), 0.0, [](double size, const AssetVersionInfo& file) { return size + file.size; });
}

// Whoever reads such a file finds no setting in it.
bool holdsNothing(JsonView file) { return file.members().empty() && file.elements().empty(); }

// Servers also answer with half a file, or with a page that says sorry. And where one has emptied a file by mistake, a
// feature would be gone without an error, since most settings may be absent.
bool isWhole(const AssetVersionInfo& file, const std::string& bytes) {
    const bool hasSize = file.size == 0 || static_cast<double>(bytes.size()) == file.size;
    if (!hasSize || !file.assetPath.ends_with(".json")) {
        return hasSize;
    }
    const JsonTree json = JSONFileHelper::saveParse(bytes);
    return json && (!holdsNothing(json) || holdsNothing(JSONFileHelper::parseFile(file.assetPath)));
}

} // namespace

UpdateAssetsAction::UpdateAssetsAction(const Version& assetsVersion, const std::vector<AssetVersionInfo>& changelist)
    : _assetsVersion(assetsVersion), _name(nameOf(assetsVersion, changelist)),
      _files(chooseFiles(assetsVersion, changelist)), _loader(sizeOf(_files)) {}

bool UpdateAssetsAction::isWanted() const {
    return !complete() && _assetsVersion.isValid() && !_files.empty() && !single<UpdatedAssets>().hasRejected(_name);
}

bool UpdateAssetsAction::replaces(const std::string& assetPath) const {
    return std::ranges::find(_files, assetPath, &AssetVersionInfo::assetPath) != _files.end();
}

void UpdateAssetsAction::start() {
    AbstractAction::start();
    single<EventLoop>().timers().once(60s, Callback<>::to<&UpdateAssetsAction::timeoutHandler>(this));
    // Not at once: the loader that stands for this has to start first.
    single<EventLoop>().post(Callback<>::to<&UpdateAssetsAction::prepareFolder>(this));
}

void UpdateAssetsAction::onDispose() {
    disposeObject(_loading);
    AbstractAction::onDispose();
}

// There are two folders in turn: one holds the files that count, the other one is filled. What an earlier start has
// loaded for the same update is still good.
void UpdateAssetsAction::prepareFolder() {
    if (_files.empty()) {
        finish(false, "No assets to update!");
        return;
    }
    const auto& installed = single<UpdatedAssets>();
    _folder = ASSETS_FOLDER + (installed.folder() == ASSETS_FOLDER + "a/" ? "b/" : "a/");
    const std::string mark = _folder + "update.txt";
    if (single<Files>().read(mark).bytes != _name) {
        single<Files>().deleteFolder(_folder);
        if (single<Files>().freeSpace() < 2 * sizeOf(_files)) { // the game needs some, too
            finish(false, "There is no room for the update.");
            return;
        }
        single<Files>().write(mark, _name);
    }
    std::ranges::copy_if(
        installed.paths(), std::back_inserter(_kept), [this](const std::string& path) { return !replaces(path); });
    loadNext();
}

void UpdateAssetsAction::loadNext() {
    for (; _next < _files.size(); ++_next) {
        const AssetVersionInfo& file = _files[_next];
        if (!single<Files>().exists(_folder + file.assetPath)) {
            // One attempt: the player waits for it, and the next start goes on here.
            _loading = create<LoadFileRemoteAction>(file.downloadUrl, 0, 10s);
            _loading->triggerOnComplete<&UpdateAssetsAction::file_loadedHandler>(this);
            _loading->perform();
            return;
        }
        _paths.insert(file.assetPath);
        _loader.setLoadedDataSize(_loader.loadedDataSize() + file.size);
    }
    keepNext();
}

void UpdateAssetsAction::file_loadedHandler(const LoadFileRemoteAction& action) {
    const AssetVersionInfo& file = _files[_next];
    if (!action.success()) {
        finish(false, "Failed to load asset! Error: " + action.errorMessage());
    } else if (!isWhole(file, action.fileContent())) {
        finish(false, "The update server has sent a broken file: " + file.assetPath);
    } else if (const auto written = single<Files>().write(_folder + file.assetPath, action.fileContent()); !written) {
        giveRoomBack("Error while creating asset file: " + written.error);
    } else {
        loadNext(); // which finds the file
    }
}

// One in a turn, so that the loading screen keeps moving.
void UpdateAssetsAction::keepNext() {
    if (complete()) {
        return;
    }
    if (_kept.empty()) {
        switchOver();
        return;
    }
    const std::string path = _kept.back();
    _kept.pop_back();
    const FileContent content = single<Files>().read(single<UpdatedAssets>().folder() + path);
    if (content) { // else the packaged one counts
        if (const auto written = single<Files>().write(_folder + path, content.bytes); !written) {
            giveRoomBack("Error while creating asset file: " + written.error);
            return;
        }
        _paths.insert(path);
    }
    single<EventLoop>().post(Callback<>::to<&UpdateAssetsAction::keepNext>(this));
}

void UpdateAssetsAction::switchOver() {
    const std::string before = single<UpdatedAssets>().folder();
    if (!single<UpdatedAssets>().switchTo(_folder, _assetsVersion, _paths, _name)) {
        giveRoomBack("Failed to write updated assets file!");
        return;
    }
    if (!before.empty()) {
        single<Files>().deleteFolder(before);
    }
    finish(true);
}

// On a full disk the game itself needs what half an update takes.
void UpdateAssetsAction::giveRoomBack(const std::string& errorMessage) {
    single<Files>().deleteFolder(_folder);
    finish(false, errorMessage);
}

void UpdateAssetsAction::timeoutHandler() {
    if (!complete()) {
        disposeObject(_loading);
        finish(false, "The update takes too long. It goes on with the next start.");
    }
}

void UpdateAssetsAction::finish(bool success, const std::string& errorMessage) {
    setComplete(success, errorMessage);
    _loader.complete();
}
