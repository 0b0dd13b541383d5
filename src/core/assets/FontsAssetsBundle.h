#pragma once

#include "assets/AbstractAssetsBundle.h"

// The fonts in which the game writes. Texts find them by their names.
class FontsAssetsBundle : public AbstractAssetsBundle {
public:
    FontsAssetsBundle();

protected:
    void onLoaded(AssetsKind kind, const AssetsLoader& loader) override;
};
