/*
 * Puts a level together from its constraint, its rewards and its layouts. The constraint and the
 * rewards belong to the level as a whole and are read once, while each layout is parsed and then
 * dealt by the randomizer. The data file made here is lent to the parsers by reference, so it has
 * to outlive them.
 */
#include "util/puzzles/PuzzleParser.h"

#include "config/game/GameConfig.h"
#include "model/game/constraints/MovesConstraintModel.h"
#include "model/game/constraints/NoneConstraintModel.h"
#include "model/game/constraints/TimeConstraintModel.h"
#include "model/game/randomizer/LayoutRandomizer.h"
#include "runtime/Numbers.h"
#include "util/DataFile.h"
#include "util/log/Log.h"
#include "util/puzzles/LayoutParser.h"

#include <cmath>

namespace {

// Only the first entry counts.
std::unique_ptr<AbstractConstraintModel> parseConstraints(
    const DataFile& file, JsonView constraints, const GameConfig& config, const GameWorld& world) {
    // No constraint is a valid choice: the level then has no limit of time or moves.
    if (constraints.elements().empty()) {
        Log::i("PuzzleParser", "None Constraint");
        return std::make_unique<NoneConstraintModel>();
    }
    const JsonView entry = constraints.elements().front();
    const std::string type = entry["type"].text();
    const int value = file.number(entry["value"], "constraints");
    // Zero or less would leave nothing to play with, so the level is refused before a model is
    // made.
    file.require(value > 0, "constraints", "the game is lost as it begins");
    const auto freezeConfig = config.inventoryItems.get<ConstraintFreezeBoosterConfig>();
    if (type == toString(LevelConstraintType::MOVES)) {
        Log::i("PuzzleParser", "Moves Constraint with value:", value);
        return std::make_unique<MovesConstraintModel>(value, freezeConfig);
    }
    // Moves have been dealt with above, so a type other than time is unknown, and fatal rather
    // than ignored.
    file.require(type == toString(LevelConstraintType::TIME), "constraints", "limit neither time nor moves");
    // The multiplier stretches or shortens time alone, never moves. A value of 45 with a
    // multiplier of 1.25 gives 56.25, cut to 56 seconds.
    const int seconds = toInt32(std::floor(value * config.timeConstraintMultiplier));
    Log::i("PuzzleParser", "Time Constraint with value:", seconds);
    return std::make_unique<TimeConstraintModel>(seconds, freezeConfig, world.timers);
}

// The milestones are an object whose keys are the scores, so {"200": ..., "1000": ...} gives two
// entries.
PuzzleModel::MileStones parseMileStones(const DataFile& file, JsonView mileStones) {
    PuzzleModel::MileStones parsed;
    for (const auto& [score, rewards] : mileStones.members()) {
        const double points = parseNumber(score);
        // Written so that NAN fails as well: a key that is no number and a negative score are both
        // refused.
        file.require(points >= 0, "scoreProgressRewardMileStones", "has a score that is no number");
        parsed.push_back({toUint32(points), readScoreProgressRewards(rewards)});
    }
    // Sorted by the parsed number, since in the order of text "1000" would stand before "200".
    std::ranges::sort(parsed, {}, &ScoreProgressRewardMileStoneVO::mileStone);
    return parsed;
}

} // namespace

std::shared_ptr<PuzzleModel> PuzzleParser::parseLevel(
    const std::string& fileName, JsonView level, const GameConfig& config, const GameWorld& world) {
    const DataFile file(fileName);
    // Has to come first, for the lines below look up keys in the level.
    file.object(level, "the level");
    auto constraint = parseConstraints(file, level["constraints"], config, world);
    auto mileStones = parseMileStones(file, level["scoreProgressRewardMileStones"]);

    // A level of one layout may do without the list.
    const std::vector<JsonView> entries =
        level["layouts"].present() ? file.list(level["layouts"], "layouts") : std::vector{level};
    // Catches a list that is present but empty; a level without the key has itself as its one
    // entry.
    file.require(!entries.empty(), "layouts", "is empty");
    PuzzleModel::Layouts layouts;
    for (const JsonView entry : entries) {
        layouts.push_back(LayoutParser(file).parseLayout(entry));
        // Dealing needs the finished layout, with its patterns, fixed tiles and pairs. It works on
        // the layout in place.
        LayoutRandomizer(*layouts.back(), world.random).createLayout();
    }
    return std::make_shared<PuzzleModel>(std::move(layouts), std::move(constraint), std::move(mileStones));
}
