#pragma once

#include "model/inventory/InventoryItemType.h"
#include "view/components/icons/AbstractGameIcon.h"

// A booster, power-up, extender or life, with its amount as "x3".
class InventoryItemIcon : public AbstractGameIcon {
public:
    explicit InventoryItemIcon(
        InventoryItemType type, std::uint32_t amount = 0, bool big = false, const std::string& fallbackText = {});
};
