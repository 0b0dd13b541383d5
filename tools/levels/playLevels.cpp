#include "Commands.h"

#include "model/levels/LevelId.h"
#include "player/LevelTrial.h"
#include "player/PackagedLevels.h"
#include "runtime/Random.h"

#include <algorithm>
#include <cstdio>

namespace {

constexpr int GAMES = 300;

using PlayersGames = std::array<LevelTrial::Games, LevelTrial::PLAYERS>;

// What a tenth of the won games stay below, half of them, and all but a tenth.
template <class Value>
void printSpread(const LevelTrial::Games& games, Value PlayedGame::*value) {
    std::vector<int> values;
    for (const PlayedGame& game : games) {
        if (game.end == PlayedGame::WON) {
            values.push_back(static_cast<int>(game.*value));
        }
    }
    std::ranges::sort(values);
    for (const double share : {0.1, 0.5, 0.9}) {
        std::printf("%5d", values.empty() ? 0 : values[static_cast<std::size_t>(share * (values.size() - 1))]);
    }
}

void printShares(const LevelTrial::Games& games) {
    std::printf(" | %3.0f%%", 100 * LevelTrial::shareOfWins(games));
    for (const int stars : {2, 3}) {
        std::printf("%4.0f%%", 100 * LevelTrial::shareWithStars(games, stars));
    }
    std::printf("%5.1f%%", 100 * LevelTrial::shareUnsolvable(games));
}

void printArea(int area, PlayersGames& games) {
    std::printf("area %2d", area);
    for (LevelTrial::Games& played : games) {
        printShares(played);
        std::printf("%45s", "");
        played.clear();
    }
    std::puts("\n");
}

} // namespace

int playLevels(const PackagedLevels& package, Levels levels) {
    for (const char* player : {"        | quick", " | unhurried", " | slow"}) {
        std::printf("%s: won, two stars, three, unsolvable; seconds, pairs, points", player);
    }
    std::puts("");
    PlayersGames areasGames;
    int unfair = 0;
    for (const LevelDefinition& level : levels) {
        const int number = level.id->levelGlobalIndex() + 1;
        SeededRandom random(number);
        const LevelTrial trial(level, package.puzzle(level), package.config(), GAMES, random);
        std::printf("%7d", number);
        for (int player = 0; player < LevelTrial::PLAYERS; ++player) {
            const LevelTrial::Games& games = trial.games[player];
            printShares(games);
            printSpread(games, &PlayedGame::seconds);
            printSpread(games, &PlayedGame::pairs);
            printSpread(games, &PlayedGame::points);
            areasGames[player].insert(areasGames[player].end(), games.begin(), games.end());
        }
        for (const std::string& fault : trial.faults) {
            std::printf(" | %s", fault.c_str());
        }
        std::puts("");
        unfair += !trial.faults.empty();
        if (&level == &levels.back() || (&level + 1)->id->areaIndex() != level.id->areaIndex()) {
            printArea(level.id->areaIndex() + 1, areasGames);
        }
    }
    return unfair;
}
