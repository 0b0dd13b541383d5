#include "view/components/icons/InventoryItemIcon.h"

#include "view/components/factories/IconFactory.h"

InventoryItemIcon::InventoryItemIcon(
    InventoryItemType type, std::uint32_t amount, bool big, const std::string& fallbackText)
    : AbstractGameIcon(IconFactory::getInventoryItemIconTexture(type, big),
          {.big = big, .amount = amount, .amountPrefix = "x", .fallbackText = fallbackText}) {}
