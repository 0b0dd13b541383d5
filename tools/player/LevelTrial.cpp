#include "player/LevelTrial.h"

#include "model/game/randomizer/LayoutRandomizer.h"
#include "model/levels/LevelDefinition.h"
#include "model/levels/LevelId.h"
#include "util/puzzles/PuzzleParser.h"

#include <algorithm>

namespace {

constexpr int LEVELS_BEFORE_RESHUFFLE = 19; // which the player owns from then on

constexpr PlayerStyle CASUAL;
constexpr PlayerStyle CAREFUL = {
    .care = 0.95, .secondsPerPair = 0.88, .secondsPerFreeTile = 0.04, .pairsPerMistake = 14};

constexpr PlayerStyle UNHURRIED = {.secondsPerPair = 3.3, .secondsPerFreeTile = 0, .paceSpread = 0.2};

// He should win four of five timed games in the first area, two of three until the sixth, and two of five later. A
// single level may be harder than its area.
double shareForUnhurried(const LevelId& level) { return level.areaIndex() < 6 ? 0.4 : 0.2; }

LevelTrial::Games play(
    JsonView puzzle, const GameConfig& config, const PlayerStyle& style, int games, IRandom& random) {
    LevelTrial::Games played;
    for (int i = 0; i < games; ++i) {
        played.push_back(playLevel(puzzle, config, style, random));
    }
    return played;
}

int findMostDealTries(JsonView puzzle, const GameConfig& config, int deals, IRandom& random) {
    int most = 0;
    const auto level = PuzzleParser::parseLevel("level", puzzle, config, {random});
    for (const auto& layout : level->layouts()) {
        for (int i = 0; i < deals; ++i) {
            LayoutRandomizer dealer(*layout, random);
            dealer.createLayout();
            most = std::max(most, dealer.tries());
        }
    }
    return most;
}

// 1 for no games.
template <class Condition>
double share(const LevelTrial::Games& games, const Condition& condition) {
    const auto count = std::ranges::count_if(games, condition);
    return games.empty() ? 1 : static_cast<double>(count) / static_cast<double>(games.size());
}

} // namespace

LevelTrial::LevelTrial(
    const LevelDefinition& level, JsonView puzzle, const GameConfig& config, int games, IRandom& random)
    : casual(play(puzzle, config, CASUAL, games, random)), careful(play(puzzle, config, CAREFUL, games, random)),
      unhurried(play(puzzle, config, UNHURRIED, games, random)),
      mostDealTries(findMostDealTries(puzzle, config, games, random)) {
    const auto expect = [this](bool fine, const char* fault) {
        if (!fine) {
            faults.push_back(fault);
        }
    };
    const auto reaches = [&](int stars) {
        return
            [&level, stars](const PlayedGame& game) { return level.starsPoints.getStarsCount(game.points) >= stars; };
    };
    const auto isStuckOften = [](const PlayedGame& game) { return game.reshuffles > 1; };
    const auto isHopeless = [](const PlayedGame& game) {
        return game.end == PlayedGame::UNSOLVABLE || game.end == PlayedGame::ONLY_BY_BOOSTER;
    };
    const bool early = level.id->levelGlobalIndex() < LEVELS_BEFORE_RESHUFFLE;

    expect(mostDealTries <= 10, "hard to deal");
    expect(shareOfWins(casual) >= 0.35, "too hard for a casual player");
    expect(shareOfWins(careful) >= 0.65, "too hard for a careful player");
    expect(level.constraint.constraintType != LevelConstraintType::TIME ||
               shareOfWins(unhurried) >= shareForUnhurried(*level.id),
        "too little time for an unhurried player");
    expect(share(won(careful), reaches(3)) >= 0.4, "the third star is too far");
    for (const Games& played : {casual, careful, unhurried}) {
        expect(share(won(played), reaches(1)) == 1, "a win without a star");
        expect(share(played, isStuckOften) <= (early ? 0.05 : 0.15), "stuck too often");
        expect(share(played, isHopeless) <= 0.05, "can't be finished too often");
    }
}

LevelTrial::Games LevelTrial::won(const Games& games) {
    Games won;
    std::ranges::copy_if(
        games, std::back_inserter(won), [](const PlayedGame& game) { return game.end == PlayedGame::WON; });
    return won;
}

double LevelTrial::shareOfWins(const Games& games) {
    return static_cast<double>(won(games).size()) / static_cast<double>(games.size());
}
