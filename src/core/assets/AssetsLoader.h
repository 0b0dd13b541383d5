#pragma once

#include "display/AssetManager.h"

enum class AssetsKind { TEXTURES, ANIMATIONS, FILES };

// Loads packaged files by references, which are relative to the packaged folder. "{TextureSet}" stands for the
// folder of the size in which pictures are packaged. A name may carry a mark of its version between "__", which is
// no part of it.
class AssetsLoader : public AssetManager {
public:
    explicit AssetsLoader(AssetsKind kind);

    void queueReference(const std::string& reference);

protected:
    std::string nameOf(const std::string& path) const override;
    void onStandIn() override;
};

// What all loaders go by, told once at the start: single<AssetsSettings>().
struct AssetsSettings {
    unsigned texturesSize = 0;
    double texturesScaleFactor = 1;
};
