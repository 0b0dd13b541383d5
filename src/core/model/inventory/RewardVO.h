#pragma once

#include "model/inventory/InventoryItemType.h"
#include "runtime/JsonView.h"

struct InventoryGrant;

// What a quest or a chest pays: coins, or items of one type.
struct RewardVO {
    std::optional<InventoryItemType> item; // none: coins
    std::uint32_t amount = 0;

    InventoryGrant grant() const;

    bool operator==(const RewardVO&) const = default;
};

// {"type": "cash", "amount": 5} or {"type": "inventoryItem", "key": "reshuffleBooster", "amount": 1}. None when
// there is no such item.
std::optional<RewardVO> readReward(JsonView source);
Json writeReward(const RewardVO& reward);
