/*
 * Finds the picture for an item and hands it to the base class with an "x" amount, or with the
 * fallback text when the amount is 0.
 */
#include "view/components/icons/InventoryItemIcon.h"

#include "assets/Assets.h"
#include "view/components/factories/IconFactory.h"

namespace {

// IconFactory has no picture for lives, so they use the heart from gui, which is the same whether
// big or not.
std::shared_ptr<Texture> textureOf(InventoryItemType type, bool big) {
    return type == InventoryItemType::ENERGY ? Assets::common().textures.gui.heart_hud_icon.get()
                                             : IconFactory::getInventoryItemIconTexture(type, big);
}

} // namespace

InventoryItemIcon::InventoryItemIcon(
    InventoryItemType type, std::uint32_t amount, bool big, const std::string& fallbackText)
    : AbstractGameIcon(
          textureOf(type, big), {.big = big, .amount = amount, .amountPrefix = "x", .fallbackText = fallbackText}) {}
