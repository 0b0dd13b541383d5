/*
 * Opens the screen, loads the bundles by turning the event loop until they are complete, and then
 * registers the fonts made from their atlases. It returns only when all this is done.
 */
#include "openScreen.h"

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "display/Screen.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "util/log/Log.h"
#include "view/components/factories/FontFactory.h"

void openScreen() {
    Log::loggers().clear();
    single<Screen>().open("Benchmark", 1080, 1920);
    single<Files>().setInstallFolder(ASSETS_DIR "/..");
    // Has to come before loading: the bundles make their asset loaders then, and those refuse a
    // textures size of 0.
    single<AssetsSettings>() = {.texturesSize = 768, .texturesScaleFactor = 0.5};
    BundlesLoader loader({&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon(),
        &Assets::area(), &Assets::game(), &Assets::map()});
    loader.load();
    // The local loader listens to the bundles. It has removed its handlers by the time this loop
    // ends.
    while (!loader.isLoadingComplete()) {
        single<EventLoop>().turn();
    }
    // Without its digits the game reports an error for each number, which takes longer than all frames.
    const auto& digits = Assets::common().textures.guiAtlas.get();
    single<FontFactory>().registerSpecialFont(*digits, FontFactory::BLUE_SMALL_FONT);
    single<FontFactory>().registerSpecialFont(*digits, FontFactory::RED_BIG_FONT);
    single<FontFactory>().registerSpecialFont(
        *Assets::map().textures.hudAtlas.get(), FontFactory::MAP_LEVEL_BUTTONS_FONT);
}
