#pragma once

#include "assets/AreaAssetsBundle.h"
#include "assets/CommonAssetsBundle.h"
#include "assets/CommonMobileAssetsBundle.h"
#include "assets/FontsAssetsBundle.h"
#include "assets/GameAssetsBundle.h"
#include "assets/MapAssetsBundle.h"
#include "assets/StartupAssetsBundles.h"
#include "assets/StringsAssetsBundle.h"
#include "runtime/Single.h"

// Where the game finds everything that is packaged:
//
//     Assets::common().textures.gui.popup_close_button
//     Assets::strings().common.buttons.playLabel
//
// A field reads as none while its bundle is not loaded.
class Assets {
public:
    static PreloadedAssetsBundle& preloaded() { return single<PreloadedAssetsBundle>(); }
    static CommonAssetsBundle& common() { return single<CommonAssetsBundle>(); }
    static CommonMobileAssetsBundle& mobileCommon() { return single<CommonMobileAssetsBundle>(); }
    static MapAssetsBundle& map() { return single<MapAssetsBundle>(); }
    static GameAssetsBundle& game() { return single<GameAssetsBundle>(); }
    static AreaAssetsBundle& area() { return single<AreaAssetsBundle>(); }
    static FontsAssetsBundle& fonts() { return single<FontsAssetsBundle>(); }
    static StringsAssetsBundle& strings() { return single<StringsAssetsBundle>(); }

    // All but the level's puzzle: before a restart.
    static void unload();
};
