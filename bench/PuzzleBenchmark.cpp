/*
 * Times dealing, parsing, the search for a free pair and a whole game on the pyramid level. Deal
 * and search also run in the plain way of PlainDeal on the same level, for comparison. A Level is
 * set up before each loop, so that its own parsing isn't timed.
 */
#include "PlainDeal.h"
#include "config/game/GameConfig.h"
#include "model/game/randomizer/LayoutRandomizer.h"
#include "player/playLevel.h"
#include "pyramid.h"
#include "runtime/Random.h"
#include "util/log/Log.h"
#include "util/puzzles/PuzzleParser.h"

#include <benchmark/benchmark.h>

namespace {

struct Level {
    Level() {
        Log::loggers().clear();
        puzzle = PuzzleParser::parseLevel("pyramid", file, config, {random});
    }
    LayoutModel& layout() const { return *puzzle->layouts().front(); }

    const JsonTree file = pyramid();
    const GameConfig config;
    // The fixed seed gives every benchmark the same start, and the state then moves on from round
    // to round.
    SeededRandom random{1};
    // Declared last and filled in the constructor, since parsing needs the three members above.
    std::shared_ptr<PuzzleModel> puzzle;
};

void deal(benchmark::State& state) {
    Level level;
    // Deals the same layout again and again, so each round starts from the faces of the one
    // before.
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
        // Keeps the compiler from dropping a search whose result nobody reads.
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
    // The sum is divided by the number of rounds: games of 60, 70 and 80 pairs show 70.
    state.counters["pairs"] = benchmark::Counter(pairs, benchmark::Counter::kAvgIterations);
}
BENCHMARK(playGame)->Unit(benchmark::kMicrosecond);

} // namespace
