/*
 * Gives access to the single instance of each bundle and can unload them all together. Unloading
 * empties the bundles but does not dispose of them, so references to them stay valid.
 */
#include "assets/Assets.h"

#include "util/log/Log.h"

PreloadedAssetsBundle& Assets::preloaded() { return single<PreloadedAssetsBundle>(); }
CommonAssetsBundle& Assets::common() { return single<CommonAssetsBundle>(); }
CommonMobileAssetsBundle& Assets::mobileCommon() { return single<CommonMobileAssetsBundle>(); }
MapAssetsBundle& Assets::map() { return single<MapAssetsBundle>(); }
GameAssetsBundle& Assets::game() { return single<GameAssetsBundle>(); }
AreaAssetsBundle& Assets::area() { return single<AreaAssetsBundle>(); }
FontsAssetsBundle& Assets::fonts() { return single<FontsAssetsBundle>(); }
StringsAssetsBundle& Assets::strings() { return single<StringsAssetsBundle>(); }

void Assets::unload() {
    Log::i("Assets", "Unloading.");
    // The type is spelled out because pointers to different classes would not deduce to a common
    // one. The level is a loader of its own within the game's bundle, and is listed separately.
    for (ILoader* bundle : std::initializer_list<ILoader*>{&mobileCommon(), &preloaded(), &common(), &map(), &game(),
             &game().level, &area(), &fonts(), &strings()}) {
        bundle->unload();
    }
}
