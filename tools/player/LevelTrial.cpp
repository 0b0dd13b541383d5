/*
 * Judges a level by having five styles of player play it many times and holding the shares of
 * their results against fixed bounds. The constructor does the work: it deals the layouts to find
 * the most tries a deal took, plays and stores the games of each style, then turns each broken
 * bound into a fault text. Deals and games draw from one random source, so changing the number or
 * order of either changes the games that follow.
 */
#include "player/LevelTrial.h"

#include "model/game/randomizer/LayoutRandomizer.h"
#include "model/levels/LevelDefinition.h"
#include "model/levels/LevelId.h"
#include "util/puzzles/PuzzleParser.h"

#include <algorithm>

namespace {

// Indexed by LevelTrial::Player, so the rows must keep the order of that enum. The last two spend
// 0 seconds on a pair, so their clock stands still.
constexpr PlayerStyle STYLES[LevelTrial::PLAYERS] = {
    {.care = 0.9, .secondsPerPair = 2.5, .paceSpread = 0.2, .pairsPerMistake = 10},
    {.care = 0.5, .secondsPerPair = 3.3, .paceSpread = 0.2, .pairsPerMistake = 5},
    {.care = 0.5, .secondsPerPair = 5, .paceSpread = 0.2, .pairsPerMistake = 5},
    {.care = 0, .secondsPerPair = 0},
    {.care = 1, .secondsPerPair = 0},
};

LevelTrial::Games play(const LevelDefinition& level, JsonView puzzle, const GameConfig& config,
    const PlayerStyle& style, int games, IRandom& random) {
    LevelTrial::Games played;
    for (int i = 0; i < games; ++i) {
        PlayedGame game = playLevel(puzzle, config, style, random);
        // A lost game gets 0 stars whatever its points, so the share with one star can be compared
        // with the share of wins.
        game.stars = game.end == PlayedGame::WON ? level.starsPoints.getStarsCount(game.points) : 0;
        played.push_back(game);
    }
    return played;
}

int findMostDealTries(JsonView puzzle, const GameConfig& config, int deals, IRandom& random) {
    int most = 0;
    const auto level = PuzzleParser::parseLevel("level", puzzle, config, {random});
    for (const auto& layout : level->layouts()) {
        // The constructor passes its number of games as deals: 20 games and 2 layouts make 40
        // deals, of which the worst counts.
        for (int i = 0; i < deals; ++i) {
            LayoutRandomizer dealer(*layout, random);
            dealer.createLayout();
            most = std::max(most, dealer.tries());
        }
    }
    return most;
}

bool isUnsolvable(const PlayedGame& game) {
    return game.end == PlayedGame::UNSOLVABLE || game.end == PlayedGame::ONLY_BY_BOOSTER;
}

// Needs at least one game. With none it divides 0 by 0, and as each bound compared with NaN is
// false, each would count as broken.
template <class Condition>
double share(const LevelTrial::Games& games, const Condition& condition) {
    return static_cast<double>(std::ranges::count_if(games, condition)) / static_cast<double>(games.size());
}

} // namespace

LevelTrial::LevelTrial(
    const LevelDefinition& level, JsonView puzzle, const GameConfig& config, int games, IRandom& random)
    : mostDealTries(findMostDealTries(puzzle, config, games, random)) {
    const auto expect = [this](bool fine, const char* fault) {
        if (!fine) {
            faults.push_back(fault);
        }
    };
    expect(mostDealTries <= 10, "hard to deal");
    for (int player = 0; player < PLAYERS; ++player) {
        const Games& played = this->games[player] = play(level, puzzle, config, STYLES[player], games, random);
        // Comparing doubles exactly works because both shares divide a whole count by the same
        // number of games. A single win below the first star breaks it.
        expect(shareWithStars(played, 1) == shareOfWins(played), "a win without a star");
        expect(shareUnsolvable(played) <= 0.05, "can't be finished too often");
    }
    expect(shareOfWins(this->games[QUICK]) >= 0.65, "too hard for a quick player");
    expect(shareWithStars(this->games[QUICK], 3) >= 0.25, "the third star is too far");
    const bool inFirstArea = level.id->areaIndex() == 0;
    const Games& careless = this->games[CARELESS];
    if (level.constraint.constraintType == LevelConstraintType::TIME) {
        expect(shareOfWins(this->games[SLOW]) >= (inFirstArea ? 0.5 : 0.4), "too little time for a slow player");
    } else if (level.constraint.constraintType == LevelConstraintType::MOVES) {
        expect(shareOfWins(this->games[CAREFUL]) >= 0.85, "too few moves for a careful player");
        expect(shareOfWins(careless) >= 0.2, "too few moves for a careless player");
        expect(shareOfWins(careless) <= 0.55, "so many moves that any pair will do");
    }
    expect(shareOutOfMatches(careless) <= (inFirstArea ? 0.15 : 0.35), "out of matches too often");
    expect(shareOutOfMatches(careless, 2) <= 0.03, "out of matches twice too often");
}

double LevelTrial::shareOfWins(const Games& games) {
    return share(games, [](const PlayedGame& game) { return game.end == PlayedGame::WON; });
}

double LevelTrial::shareWithStars(const Games& games, int stars) {
    return share(games, [stars](const PlayedGame& game) { return game.stars >= stars; });
}

double LevelTrial::shareUnsolvable(const Games& games) { return share(games, isUnsolvable); }

double LevelTrial::shareOutOfMatches(const Games& games, int times) {
    // The bool adds 1 for a stuck end: one reshuffle followed by an UNSOLVABLE end makes 2.
    return share(games, [times](const PlayedGame& game) { return game.reshuffles + isUnsolvable(game) >= times; });
}
