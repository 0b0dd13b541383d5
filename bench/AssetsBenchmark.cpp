#include "rounds.h"

#include "assets/Assets.h"
#include "assets/BundlesLoader.h"
#include "display/Screen.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "util/log/Log.h"

#include <algorithm>
#include <benchmark/benchmark.h>

namespace {

// Everything that is loaded before the menu shows, and the longest time that the loop stood still meanwhile.
void loadStartupBundles(benchmark::State& state) {
    Log::loggers().clear();
    single<Screen>().open("benchmark", 1080, 1920);
    single<Files>().setInstallFolder(ASSETS_DIR "/..");
    single<AssetsSettings>() = {.texturesSize = 768, .texturesScaleFactor = 0.5};
    EventLoop& loop = single<EventLoop>();
    loop.setRendering(false); // frames without a pause between them would have to wait for each other
    double longestTurn = 0;
    for (auto _ : state) {
        Assets::unload();
        BundlesLoader loader({&Assets::preloaded(), &Assets::strings(), &Assets::fonts(), &Assets::common(),
            &Assets::map(), &Assets::mobileCommon()});
        loader.load();
        while (!loader.isLoadingComplete()) {
            const double start = loop.time().monotonicTime();
            loop.turn();
            longestTurn = std::max(longestTurn, loop.time().monotonicTime() - start);
        }
    }
    state.counters["longest turn ms"] = longestTurn;
}
BENCHMARK(loadStartupBundles)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(rounds(5));

} // namespace
