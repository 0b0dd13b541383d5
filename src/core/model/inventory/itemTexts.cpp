#include "model/inventory/itemTexts.h"

#include "assets/Assets.h"
#include "config/game/InventoryItemsConfig.h"

namespace {

// The texts of an item are named after its id.
std::string textOf(InventoryItemType type, std::string_view ending) {
    return *Assets::strings().common.inventoryItems.text(std::string(toString(type)) + std::string(ending));
}

} // namespace

std::string typeName(InventoryItemType type) { return textOf(type, "Name"); }

std::string typeNameWithArticle(InventoryItemType type) { return textOf(type, "NameWithArticle"); }

std::string typeDescription(InventoryItemType type, const InventoryItemsConfig& config) {
    const auto& texts = Assets::strings().common.inventoryItems;
    switch (type) {
    case InventoryItemType::TIME_EXTENDER:
        return texts.getTimeExtenderDescription(config.get<TimeExtenderPowerUpConfig>().extraTime);
    case InventoryItemType::MOVES_EXTENDER:
        return texts.getMovesExtenderDescription(config.get<MovesExtenderPowerUpConfig>().extraMoves);
    case InventoryItemType::MAGNET_POWER_UP:
        return texts.getMagnetPowerUpDescription(config.get<MagnetPowerUpConfig>().pairsToSolveCount);
    case InventoryItemType::ENERGY:
        return typeName(type);
    default:
        return textOf(type, "Description");
    }
}
