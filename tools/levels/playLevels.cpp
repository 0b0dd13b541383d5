#include "Commands.h"

#include "model/levels/LevelId.h"
#include "player/LevelTrial.h"
#include "player/PackagedLevels.h"
#include "runtime/Random.h"

#include <algorithm>
#include <cstdio>

namespace {

constexpr int GAMES = 300;

// What a tenth of the games stay below, half of them, and all but a tenth.
template <class Value>
void printSpread(const LevelTrial::Games& games, Value PlayedGame::*value) {
    std::vector<int> values;
    for (const PlayedGame& game : games) {
        values.push_back(static_cast<int>(game.*value));
    }
    std::ranges::sort(values);
    for (const double share : {0.1, 0.5, 0.9}) {
        std::printf("%5d", values.empty() ? 0 : values[static_cast<std::size_t>(share * (values.size() - 1))]);
    }
}

void print(const LevelTrial::Games& games) {
    std::printf(" | %3.0f%%", 100 * LevelTrial::shareOfWins(games));
    const LevelTrial::Games won = LevelTrial::won(games);
    printSpread(won, &PlayedGame::seconds);
    printSpread(won, &PlayedGame::pairs);
    printSpread(won, &PlayedGame::points);
}

} // namespace

int playLevels(const PackagedLevels& package, Levels levels) {
    std::puts("      | casual wins, their seconds, pairs and points      | careful                                   "
              "                 | unhurried");
    int unfair = 0;
    for (const LevelDefinition& level : levels) {
        const int number = level.id->levelGlobalIndex() + 1;
        SeededRandom random(number);
        const LevelTrial trial(level, package.puzzle(level), package.config(), GAMES, random);
        std::printf("%5d", number);
        print(trial.casual);
        print(trial.careful);
        print(trial.unhurried);
        for (const std::string& fault : trial.faults) {
            std::printf(" | %s", fault.c_str());
        }
        std::puts("");
        unfair += !trial.faults.empty();
    }
    return unfair;
}
