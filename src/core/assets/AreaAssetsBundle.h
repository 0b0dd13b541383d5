#pragma once

#include "assets/AbstractAssetsBundle.h"

struct AreaTextures : AssetsRecord {
    explicit AreaTextures(AbstractAssetsBundle& bundle) : AssetsRecord(bundle, AssetsKind::TEXTURES) {}

    std::shared_ptr<Texture> background;
};

// What lies behind the board, in one of the areas, which are counted from 1.
class AreaAssetsBundle : public AbstractAssetsBundle {
public:
    AreaAssetsBundle();

    AreaTextures textures{*this};

    // Another area than before unloads the bundle.
    void setAssetsSetIndex(unsigned assetsSetIndex);

    void unload() override;

protected:
    void onLoaded(AssetsKind kind, const AssetsLoader& loader) override;

private:
    std::string backgroundName() const;

    unsigned _assetsSetIndex = 0;
};
