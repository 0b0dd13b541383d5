#pragma once

#include "model/inventory/InventoryItemType.h"

#include <cstdint>
#include <variant>

class JsonView;

// The numbers of the items that act on a running game, each read from a block of the game configuration or of a
// reward.

struct TimeExtenderPowerUpConfig {
    std::uint32_t extraTime = 0; // seconds
};

struct MovesExtenderPowerUpConfig {
    std::uint32_t extraMoves = 0;
};

struct MagnetPowerUpConfig {
    std::uint32_t pairsToSolveCount = 0; // free or not
};

struct TilesSimplifierPowerUpConfig {
    double simplifyRate = 0.2; // the share of pairs that get another face
};

struct HighlightPowerUpConfig {
    std::int32_t lifeTimeInMoves = -1; // below 0: for the rest of the game
};

struct ConstraintFreezeBoosterConfig {
    std::int32_t deepFreezeMoves = 3;
    std::int32_t weakFreezeMoves = 2;
};

struct AutoSolveBoosterConfig {
    std::uint32_t pairsToSolveCount = 0; // free ones
};

using InventoryItemConfig = std::variant<TimeExtenderPowerUpConfig, MovesExtenderPowerUpConfig, MagnetPowerUpConfig,
    TilesSimplifierPowerUpConfig, HighlightPowerUpConfig, ConstraintFreezeBoosterConfig, AutoSolveBoosterConfig>;

// None for the items that need no numbers.
std::optional<InventoryItemConfig> readInventoryItemConfig(InventoryItemType type, JsonView block);
