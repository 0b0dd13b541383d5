#pragma once

#include "model/levels/LevelConstraintType.h"
#include "model/levels/LevelGoalType.h"
#include "runtime/JsonView.h"

#include <array>

class IDataProcessor;
class LevelId;

// What the map and the popups tell of a level. The game itself plays its puzzle file.

struct LevelGoalDefinition {
    LevelGoalType goalType = LevelGoalType::MATCH_TILES;
    std::uint32_t value = 0;
};

struct LevelConstraintDefinition {
    LevelConstraintType constraintType = LevelConstraintType::NONE;
    std::uint32_t value = 0; // seconds or moves
};

struct LevelStarsPoints {
    std::uint32_t firstStarScore = 0;
    std::uint32_t secondStarScore = 0;
    std::uint32_t thirdStarScore = 0;

    int getStarsCount(double points) const {
        return (points >= firstStarScore) + (points >= secondStarScore) + (points >= thirdStarScore);
    }
};

struct LevelDefinition {
    const LevelId* id = nullptr;
    LevelGoalDefinition goal;
    LevelConstraintDefinition constraint;
    LevelStarsPoints starsPoints;
};

// What opens a locked area.
struct UnlockRequirements {
    std::string typeName; // of its record among the social actions
    std::uint32_t requiredFriendsCount = 0;
    std::array<std::uint32_t, 3> costs{}; // coins, when no friend has helped, one, or more
    std::optional<double> unlockTimeout = {}; // milliseconds after the player has reached it; none: never by itself
};

struct AreaDefinition {
    std::vector<LevelDefinition> levels;
    std::optional<UnlockRequirements> unlockRequirements; // none: open from the start
};

// The areas of levels_definitions.json with their levels. A test group may have others, but no more of them. A broken
// level is a fatal error that names it.
std::vector<AreaDefinition> readLevelDefinitions(
    const JsonTree& source, const std::shared_ptr<IDataProcessor>& testGroup = nullptr);
