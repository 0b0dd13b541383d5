#include "model/game/BoosterUsageModel.h"

std::string BoosterUsageModel::toString() const {
    std::string text = "boosters";
    for (const auto type : {InventoryItemType::CONSTRAINT_FREEZE_BOOSTER, InventoryItemType::AUTO_SOLVE_BOOSTER,
             InventoryItemType::RESHUFFLE_BOOSTER, InventoryItemType::SAME_TYPE_SOLVER_BOOSTER}) {
        const auto count = _counts.find(type);
        text += "_" + std::to_string(count == _counts.end() ? 0 : count->second);
    }
    return text;
}
