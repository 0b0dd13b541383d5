/*
 * Lets coded players play the levels many times and prints a row for each level, for each area
 * and, if all levels are played, for the whole. The games themselves are collected, player by
 * player, so the shares of an area come from all its games and not from the averages of its
 * levels. Faults come from the trial, from a search for repeated boards and from limits on running
 * out of matches. Each row with at least one fault adds one to the result.
 */
#include "Commands.h"

#include "model/levels/LevelId.h"
#include "player/LevelTrial.h"
#include "player/PackagedLevels.h"
#include "runtime/Random.h"

#include <algorithm>
#include <cstdio>
#include <map>
#include <utility>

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
        // Rounds the place down: of 50 won games it takes the sorted values at 4, 24 and 44.
        // Without a win it prints 0, as there is nothing to pick from.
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

// Tells whether something is unfair.
bool printLine(
    const std::string& name, const PlayersGames& games, bool withSpread, const std::vector<std::string>& faults) {
    std::printf("%7s", name.c_str());
    for (const auto player : {LevelTrial::QUICK, LevelTrial::UNHURRIED, LevelTrial::SLOW}) {
        printShares(games[player]);
        if (withSpread) {
            printSpread(games[player], &PlayedGame::seconds);
            printSpread(games[player], &PlayedGame::pairs);
            printSpread(games[player], &PlayedGame::points);
        } else {
            // Fills the room of the spreads to keep the columns aligned: three calls with three
            // numbers of five characters make 45.
            std::printf("%45s", "");
        }
    }
    for (const auto player : {LevelTrial::CARELESS, LevelTrial::CAREFUL}) {
        std::printf(" | %3.0f%%%4.0f%%%5.1f%%", 100 * LevelTrial::shareOfWins(games[player]),
            100 * LevelTrial::shareOutOfMatches(games[player]),
            100 * LevelTrial::shareOutOfMatches(games[player], 2));
    }
    for (const std::string& fault : faults) {
        std::printf(" | %s", fault.c_str());
    }
    std::puts("");
    // A row counts once, however many faults it has.
    return !faults.empty();
}

void add(PlayersGames& games, const PlayersGames& more) {
    for (std::size_t player = 0; player < games.size(); ++player) {
        games[player].insert(games[player].end(), more[player].begin(), more[player].end());
    }
}

// Where the tiles of a level lie, and which of them it asks for.
std::string boardsOf(const JsonTree& puzzle) {
    std::string boards;
    for (const JsonView layout : JsonView(puzzle)["layouts"].elements()) {
        boards += writeJson(*layout["positions"].json()) + writeJson(*layout["objectives"].json());
    }
    return boards;
}

// The first level with these boards.
std::map<std::string, int> findBoards(const PackagedLevels& package) {
    std::map<std::string, int> numbers;
    for (const LevelDefinition& level : package.levels()) {
        // emplace leaves an entry that is already there, so the lowest place in the package's
        // order keeps the boards.
        numbers.emplace(boardsOf(package.puzzle(level)), level.id->levelGlobalIndex() + 1);
    }
    return numbers;
}

// A single level may stop its players more often than its area.
std::vector<std::string> areasFaults(int index, const PlayersGames& games) {
    // The limits loosen as the game goes on: 5% of the careless player's games in the first area,
    // 10% in the second and 20% after that.
    const double most = index == 0 ? 0.05 : index == 1 ? 0.1 : 0.2;
    const bool fine = LevelTrial::shareOutOfMatches(games[LevelTrial::CARELESS]) <= most;
    return fine ? std::vector<std::string>() : std::vector<std::string>{"out of matches too often"};
}

std::vector<std::string> allLevelsFaults(const PlayersGames& games) {
    std::vector<std::string> faults;
    // The 2 asks for games that ran out at least twice, which may be no more than 0.5% over all
    // levels.
    if (LevelTrial::shareOutOfMatches(games[LevelTrial::CARELESS], 2) > 0.005) {
        faults.push_back("out of matches twice too often");
    }
    if (LevelTrial::shareOutOfMatches(games[LevelTrial::CAREFUL]) > 0.05) {
        faults.push_back("out of matches too often for a careful player");
    }
    return faults;
}

} // namespace

int playLevels(const PackagedLevels& package, Levels levels) {
    for (const char* player : {"        | quick", " | unhurried", " | slow"}) {
        std::printf("%s: won, two stars, three, unsolvable; seconds, pairs, points", player);
    }
    std::puts(" | careless: won, out of matches, twice | careful: the same");
    // Searches the whole package even if few levels are played. So a repeat of a level outside the
    // choice is found too, and the lookup below has an entry for each level.
    const auto firstLevels = findBoards(package);
    PlayersGames areasGames;
    PlayersGames allGames;
    int unfair = 0;
    for (const LevelDefinition& level : levels) {
        const int number = level.id->levelGlobalIndex() + 1;
        // The seed depends on the level alone, so it is played the same way whether it is chosen
        // by itself or among others.
        SeededRandom random(number);
        const JsonTree puzzle = package.puzzle(level);
        LevelTrial trial(level, puzzle, package.config(), GAMES, random);
        if (const int first = firstLevels.at(boardsOf(puzzle)); first != number) {
            trial.faults.push_back("the same as level " + std::to_string(first));
        }
        unfair += printLine(std::to_string(number), trial.games, true, trial.faults);
        add(areasGames, trial.games);
        // An area ends with the last chosen level or where the next one belongs to another area.
        // The test for the last has to come first, as it keeps the second from reading past the
        // end. With a choice of levels, the area's row covers only those.
        if (&level == &levels.back() || (&level + 1)->id->areaIndex() != level.id->areaIndex()) {
            const int area = level.id->areaIndex();
            unfair += printLine("area " + std::to_string(area + 1), areasGames, false, areasFaults(area, areasGames));
            std::puts("");
            // Hands the area's games on to the total and leaves an empty collection for the next
            // area.
            add(allGames, std::exchange(areasGames, {}));
        }
    }
    // The limits for the whole make sense only when every level was played, so a smaller choice
    // gets no such row.
    if (levels.size() == package.levels().size()) {
        unfair += printLine("all", allGames, false, allLevelsFaults(allGames));
    }
    return unfair;
}
