#include "config/game/InventoryItemConfig.h"

#include "config/readValue.h"

namespace {

template <class Config, class T>
Config read(JsonView value, T Config::*field) {
    Config config;
    readWhenPresent(value, config.*field);
    return config;
}

} // namespace

std::optional<InventoryItemConfig> readInventoryItemConfig(InventoryItemType type, JsonView block) {
    switch (type) {
    case InventoryItemType::TIME_EXTENDER:
        return read(block["extraTime"], &TimeExtenderPowerUpConfig::extraTime);
    case InventoryItemType::MOVES_EXTENDER:
        return read(block["extraMoves"], &MovesExtenderPowerUpConfig::extraMoves);
    case InventoryItemType::MAGNET_POWER_UP:
        return read(block["pairsToSolveCount"], &MagnetPowerUpConfig::pairsToSolveCount);
    case InventoryItemType::TILES_SIMPLIFIER_POWER_UP:
        return read(block["simplifyRate"], &TilesSimplifierPowerUpConfig::simplifyRate);
    case InventoryItemType::HIGHLIGHT_POWER_UP:
        return read(block["lifeTimeInMoves"], &HighlightPowerUpConfig::lifeTimeInMoves);
    case InventoryItemType::AUTO_SOLVE_BOOSTER:
        return read(block["pairsToSolveCount"], &AutoSolveBoosterConfig::pairsToSolveCount);
    case InventoryItemType::CONSTRAINT_FREEZE_BOOSTER: {
        ConstraintFreezeBoosterConfig config;
        readUnlessZero(block["deepFreezeMoves"], config.deepFreezeMoves);
        readUnlessZero(block["weakFreezeMoves"], config.weakFreezeMoves);
        return config;
    }
    case InventoryItemType::RESHUFFLE_BOOSTER:
    case InventoryItemType::SAME_TYPE_SOLVER_BOOSTER:
    case InventoryItemType::ENERGY:
        return {};
    }
    return {};
}
