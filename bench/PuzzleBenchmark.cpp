#include "PlainDeal.h"
#include "config/game/GameConfig.h"
#include "model/game/level/randomizer/LayoutRandomizer.h"
#include "player/playLevel.h"
#include "runtime/Random.h"
#include "util/log/Log.h"

#include "util/puzzles/PuzzleParser.h"
#include "util/sprintf.h"

#include <benchmark/benchmark.h>

namespace {

// A pyramid of 144 tiles on five layers, with 36 faces.
std::string pyramid() {
    constexpr std::pair<int, int> LAYERS[] = {{10, 7}, {7, 6}, {5, 4}, {5, 2}, {2, 1}};
    std::string positions;
    std::string faces;
    int id = 0;
    for (int layer = 0; layer < 5; ++layer) {
        const auto [columns, rows] = LAYERS[layer];
        for (int i = 0; i < columns * rows; ++i) {
            const int y = 4 * (i / columns) + 2 * (7 - rows);
            const int x = 4 * (i % columns) + 2 * (10 - columns);
            positions += (id ? "," : "") + util::sprintf("[%d, %d, %d, %d]", layer, y, x, id);
            ++id;
        }
    }
    for (int face = 0; face < 36; ++face) {
        faces += (face ? "," : "") + util::sprintf(R"({"type": "f%d", "pairs": 2})", face);
    }
    return util::sprintf(R"({"positions": [%s], "tiles": [%s], "objectives": [{}]})", positions, faces);
}

struct Level {
    Level() {
        Log::loggers().clear();
        puzzle = PuzzleParser::parseLevel("pyramid", file, config, {random});
    }
    LayoutModel& layout() const { return *puzzle->layouts().front(); }

    const JsonTree file = parseJson(pyramid());
    const GameConfig config;
    SeededRandom random{1};
    std::shared_ptr<PuzzleModel> puzzle;
};

void deal(benchmark::State& state) {
    Level level;
    for (auto _ : state) {
        LayoutRandomizer(level.layout(), level.random).createLayout();
    }
}
BENCHMARK(deal)->Unit(benchmark::kMicrosecond);

void deal_plain(benchmark::State& state) {
    Level level;
    for (auto _ : state) {
        dealPlainly(level.layout(), level.random);
    }
}
BENCHMARK(deal_plain)->Unit(benchmark::kMicrosecond);

void parseAndDeal(benchmark::State& state) {
    Level level;
    for (auto _ : state) {
        PuzzleParser::parseLevel("pyramid", level.file, level.config, {level.random});
    }
}
BENCHMARK(parseAndDeal)->Unit(benchmark::kMicrosecond);

void findFreePair(benchmark::State& state) {
    Level level;
    for (auto _ : state) {
        benchmark::DoNotOptimize(level.layout().getSolvablePairs().empty());
    }
}
BENCHMARK(findFreePair);

void findFreePair_plain(benchmark::State& state) {
    Level level;
    for (auto _ : state) {
        benchmark::DoNotOptimize(hasFreePairPlainly(level.layout()));
    }
}
BENCHMARK(findFreePair_plain);

void playGame(benchmark::State& state) {
    Level level;
    int pairs = 0;
    for (auto _ : state) {
        pairs += playLevel(level.file, level.config, {}, level.random).pairs;
    }
    state.counters["pairs"] = benchmark::Counter(pairs, benchmark::Counter::kAvgIterations);
}
BENCHMARK(playGame)->Unit(benchmark::kMicrosecond);

} // namespace
