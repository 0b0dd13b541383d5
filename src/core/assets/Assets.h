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
// A field reads as none while its bundle is not loaded. The bundles are made and freed in the source file alone: with
// their hundreds of fields that is slow to compile.
class Assets {
public:
    static PreloadedAssetsBundle& preloaded();
    static CommonAssetsBundle& common();
    static CommonMobileAssetsBundle& mobileCommon();
    static MapAssetsBundle& map();
    static GameAssetsBundle& game();
    static AreaAssetsBundle& area();
    static FontsAssetsBundle& fonts();
    static StringsAssetsBundle& strings();

    // Before a restart.
    static void unload();
};
