#include "model/inventory/RewardVO.h"

#include "model/inventory/InventoryModel.h"

#include <nlohmann/json.hpp>

namespace {

constexpr std::string_view CASH_TYPE = "cash";
constexpr std::string_view INVENTORY_ITEM_TYPE = "inventoryItem";

} // namespace

InventoryGrant RewardVO::grant() const {
    return item ? InventoryGrant{.items = {{*item, amount}}} : InventoryGrant{.coins = amount};
}

std::optional<RewardVO> readReward(JsonView source) {
    const std::uint32_t amount = source["amount"].uint32();
    if (source["type"].text() == CASH_TYPE) {
        return RewardVO{{}, amount};
    }
    const auto item = enumByName<InventoryItemType>(source["key"].text());
    return item ? std::optional(RewardVO{item, amount}) : std::nullopt;
}

Json writeReward(const RewardVO& reward) {
    return {{"type", reward.item ? INVENTORY_ITEM_TYPE : CASH_TYPE},
        {"key", reward.item ? toString(*reward.item) : ""}, {"amount", reward.amount}};
}
