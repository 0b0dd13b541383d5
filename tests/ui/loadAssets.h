/*
 * Loads bundles of assets for a test, turning the loop until the loader is complete.
 */
#pragma once

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

// For the rest of the test.
inline void loadAssets(std::vector<ILoader*> bundles) {
    single<AssetsSettings>() = {.texturesSize = 768, .texturesScaleFactor = 0.5};
    BundlesLoader loader(std::move(bundles));
    loader.load();
    // The loader is a local object, so its work has to end before the function does.
    EXPECT_TRUE(runUntil([&] { return loader.isLoadingComplete(); }));
}
