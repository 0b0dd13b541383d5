#pragma once

#include "util/enumByName.h"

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
    ENERGY,
};

enum class InventoryItemCategory { BOOSTER, POWER_UP, CONSTRAINT_EXTENDER, ENERGY };

// The id that files, stored rows and the backend use.
constexpr std::string_view toString(InventoryItemType type) {
    constexpr std::string_view IDS[] = {"timeExtender", "movesExtender", "magnetPowerUp", "tilesSimplifierPowerUp",
        "highlightPowerUp", "reshuffleBooster", "sameTypeSolverBooster", "constraintFreezeBooster",
        "autoSolveBooster", "energy"};
    return IDS[static_cast<int>(type)];
}

inline std::optional<InventoryItemType> getInventoryItemTypeById(std::string_view id) {
    return enumByName(id, InventoryItemType::ENERGY);
}

constexpr std::string_view toString(InventoryItemCategory category) {
    constexpr std::string_view IDS[] = {"booster", "powerUp", "constraintExtender", "energy"};
    return IDS[static_cast<int>(category)];
}

constexpr InventoryItemCategory getCategory(InventoryItemType type) {
    if (type <= InventoryItemType::MOVES_EXTENDER) {
        return InventoryItemCategory::CONSTRAINT_EXTENDER;
    }
    if (type <= InventoryItemType::HIGHLIGHT_POWER_UP) {
        return InventoryItemCategory::POWER_UP;
    }
    return type == InventoryItemType::ENERGY ? InventoryItemCategory::ENERGY : InventoryItemCategory::BOOSTER;
}
