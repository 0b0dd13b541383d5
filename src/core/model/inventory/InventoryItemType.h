/*
 * Names the kinds of items, gives them their text ids and sorts them into categories. The order of
 * the enumerators carries meaning: ids belong to them by position, and getCategory compares them
 * by rank.
 */
#pragma once

#include "util/enumNames.h"

// What the player can own besides coins. ENERGY stands for lives.
enum class InventoryItemType {
    TIME_EXTENDER,
    MOVES_EXTENDER,
    MAGNET_POWER_UP,
    TILES_SIMPLIFIER_POWER_UP,
    HIGHLIGHT_POWER_UP,
    RESHUFFLE_BOOSTER,
    SAME_TYPE_SOLVER_BOOSTER,
    CONSTRAINT_FREEZE_BOOSTER,
    AUTO_SOLVE_BOOSTER,
    // InventoryModel creates its items by counting up to this one, so it has to stay last.
    ENERGY,
};

enum class InventoryItemCategory { BOOSTER, POWER_UP, CONSTRAINT_EXTENDER, ENERGY };

// The id that files, stored rows and the backend use.
template <>
inline constexpr auto enumNames<InventoryItemType> = std::to_array<std::string_view>(
    {"timeExtender", "movesExtender", "magnetPowerUp", "tilesSimplifierPowerUp", "highlightPowerUp",
        "reshuffleBooster", "sameTypeSolverBooster", "constraintFreezeBooster", "autoSolveBooster", "energy"});

template <>
inline constexpr auto enumNames<InventoryItemCategory> = std::to_array<std::string_view>(
    {"booster", "powerUp", "constraintExtender", "energy"});

// MAGNET_POWER_UP has rank 2, above MOVES_EXTENDER at 1 but not above HIGHLIGHT_POWER_UP at 4, so
// it is a power-up. A new type must stand among those of its own category.
constexpr InventoryItemCategory getCategory(InventoryItemType type) {
    if (type <= InventoryItemType::MOVES_EXTENDER) {
        return InventoryItemCategory::CONSTRAINT_EXTENDER;
    }
    if (type <= InventoryItemType::HIGHLIGHT_POWER_UP) {
        return InventoryItemCategory::POWER_UP;
    }
    return type == InventoryItemType::ENERGY ? InventoryItemCategory::ENERGY : InventoryItemCategory::BOOSTER;
}
