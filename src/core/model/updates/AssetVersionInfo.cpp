/*
 * Turns the update server's changelist into records. An entry without a valid version, a size or a
 * path below assets/ is dropped without an error, and the others keep their order.
 */
#include "model/updates/AssetVersionInfo.h"

#include <algorithm>
#include <filesystem>

namespace {

bool isBelowAssets(const std::string& path) {
    // A path must equal its own normal form: "assets/../x" becomes "x" and fails, though it starts
    // with the right folder.
    return path.starts_with("assets/") && std::filesystem::path(path).lexically_normal() == path &&
           !path.ends_with('/');
}

} // namespace

Version readVersion(const std::string& text) {
    const bool isNumber = text.find_first_of("0123456789") == 0;
    return Version(isNumber ? text : "");
}

std::vector<AssetVersionInfo> readAssetsChangelist(JsonView file, const std::string& baseUrl) {
    std::vector<AssetVersionInfo> files;
    for (const JsonView entry : file["files"].elements()) {
        const JsonView download = entry["downloadPath"];
        const JsonView target = entry["assetPath"];
        // Each of the two paths stands in for the other when that one is absent.
        const std::string assetPath = (target.present() ? target : download).text();
        const Version version = readVersion(entry["version"].text());
        if (version.isValid() && entry["size"].present() && isBelowAssets(assetPath)) {
            files.push_back({version, assetPath, baseUrl + (download.present() ? download : target).text(),
                std::max(0.0, entry["size"].real())});
        }
    }
    return files;
}
