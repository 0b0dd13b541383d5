/*
 * Turns the hunt's JSON into a config and answers two questions from it: which location suits an
 * area, and on which level a laid-out hunt began. A location that lacks something is skipped and
 * the others stay. The rewards are needed in full: without three known boosters, a cool-down and
 * at least one location, a hunt that is switched on gets switched off.
 */
#include "model/treasureHunt/TreasureHuntConfig.h"

#include "util/ErrorFactory.h"

#include <algorithm>
#include <limits>

namespace {

constexpr double HOUR = 3'600'000;

std::optional<TreasureHuntReward> readTreasure(JsonView source) {
    const auto booster = enumByName<InventoryItemType>(source["booster"].text());
    if (!booster) {
        return {};
    }
    return TreasureHuntReward{*booster, source["coin"].uint32(), source["animation"].text()};
}

std::optional<TreasureHuntConfig::Location> readLocation(JsonView source) {
    const auto areas = source["areas"].elements();
    const auto levels = source["levels"].elements();
    const double length = source["huntingLengthInHours"].uint32() * HOUR;
    if (areas.empty() || levels.size() != 3 || length == 0) {
        return {};
    }
    // A single area is open at its end: [4] covers 4 and whatever follows, while [1, 3] covers 1
    // to 3.
    return TreasureHuntConfig::Location{areas[0].int32(),
        areas.size() > 1 ? areas[1].int32() : std::numeric_limits<int>::max(),
        {levels[0].int32(), levels[1].int32(), levels[2].int32()}, length};
}

} // namespace

const TreasureHuntConfig::Location* TreasureHuntConfig::locationFor(int area) const {
    const auto location = std::ranges::find_if(
        locations, [area](const Location& each) { return area >= each.firstArea && area <= each.lastArea; });
    return location == locations.end() ? nullptr : &*location;
}

// Finds the location again by the gaps between its treasures. With levels 5, 10, 20 and treasures
// at 45, 50, 60 the gaps 5 and 10 agree, so the start is 45 - 5 = 40. If several locations have
// the same gaps the last one counts; if none fits, the result is 0.
int TreasureHuntConfig::startLevel(const std::array<TreasureHuntReward, 3>& treasures) const {
    int start = 0;
    for (const auto& [firstArea, lastArea, levels, length] : locations) {
        if (levels[1] - levels[0] == treasures[1].level - treasures[0].level &&
            levels[2] - levels[1] == treasures[2].level - treasures[1].level) {
            start = treasures[0].level - levels[0];
        }
    }
    return std::max(start, 0);
}

TreasureHuntConfig readTreasureHuntConfig(JsonView file) {
    TreasureHuntConfig config{file["status"].int32() == 1, file["minimumCompletedLevel"].int32(),
        file["coolDownLengthInDays"].uint32() * 24 * HOUR, {}, {}};
    const auto rewards = file["rewards"].elements();
    bool isWhole = rewards.size() == 3 && config.coolDown > 0;
    // `isWhole` in the loop's condition also guards the index, since it is false from the start
    // unless there are exactly three rewards.
    for (std::size_t i = 0; isWhole && i < 3; ++i) {
        const auto treasure = readTreasure(rewards[i]);
        isWhole = treasure.has_value();
        config.rewards[i] = treasure.value_or(TreasureHuntReward());
    }
    for (const JsonView source : file["locations"].elements()) {
        if (const auto location = readLocation(source)) {
            config.locations.push_back(*location);
        }
    }
    if (config.isOn && (!isWhole || config.locations.empty())) {
        ErrorFactory::reportError("TreasureHuntConfig", "The treasure hunt's file is not whole!");
        config.isOn = false;
    }
    return config;
}
