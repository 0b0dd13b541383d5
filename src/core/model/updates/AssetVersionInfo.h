#pragma once

#include "runtime/JsonView.h"
#include "util/Version.h"

// As the update server tells it. A word such as "null" would be above all numbers, so it is no valid one.
Version readVersion(const std::string& text);

// A newer copy of a packaged file, on the update server.
struct AssetVersionInfo {
    Version version; // of the assets, when the file changed
    std::string assetPath; // "assets/…"
    std::string downloadUrl;
    double size; // in bytes; 0 when it isn't told
};

// The entries of a changelist, in its order. A file that would lie anywhere but below assets/ is left out.
std::vector<AssetVersionInfo> readAssetsChangelist(JsonView file, const std::string& baseUrl);
