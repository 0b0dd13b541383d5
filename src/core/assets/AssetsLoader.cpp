/*
 * Turns references into paths, asks UpdatedAssets where each file is, and queues it from there.
 * The settings have to be set before the first loader is made.
 */
#include "assets/AssetsLoader.h"

#include "assets/UpdatedAssets.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"
#include "util/replaceFirst.h"

namespace {

double scaleFactorOf(AssetsKind kind) {
    const auto& settings = single<AssetsSettings>();
    if (settings.texturesSize == 0) {
        ErrorFactory::throwError("AssetsLoader", "The size of the textures is not specified!");
    }
    // Only pictures of the textures kind are scaled, and the factor stays as it was when the
    // loader was made.
    return kind == AssetsKind::TEXTURES ? settings.texturesScaleFactor : 1;
}

} // namespace

AssetsLoader::AssetsLoader(AssetsKind kind) : AssetManager(scaleFactorOf(kind)) {}

void AssetsLoader::queueReference(const std::string& reference) {
    std::string path = "assets/" + reference;
    replaceFirst(path, "{TextureSet}", std::to_string(single<AssetsSettings>().texturesSize));
    const std::string place = single<UpdatedAssets>().locate(path);
    // The packaged path goes along only when the file was located somewhere else.
    queue(place, place == path ? "" : path);
}

std::string AssetsLoader::nameOf(const std::string& path) const {
    std::string name = AssetManager::nameOf(path);
    if (const auto mark = name.find("__"); mark != std::string::npos) {
        // Cuts from the first "__" through the last: "gui__12__" becomes "gui", and "a__1__b"
        // becomes "ab".
        name.erase(mark, name.rfind("__") + 2 - mark);
    }
    return name;
}

void AssetsLoader::onStandIn() { single<UpdatedAssets>().reject(); }
