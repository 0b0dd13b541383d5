#include "view/popups/level/GameFailPopup.h"

#include "assets/Assets.h"
#include "config/game/InventoryItemsConfig.h"
#include "model/inventory/IInventoryModel.h"
#include "util/enumNames.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/icons/CurrencyIcon.h"
#include "view/tutorials/TutorialsTriggers.h"

namespace {

std::shared_ptr<IInventoryItemModel> getExtender(IInventoryModel& inventory, LevelConstraintType type) {
    return inventory.getInventoryItem(
        type == LevelConstraintType::TIME ? InventoryItemType::TIME_EXTENDER : InventoryItemType::MOVES_EXTENDER);
}

std::uint32_t amountOf(const InventoryItemsConfig& items, LevelConstraintType type) {
    return type == LevelConstraintType::TIME ? items.get<TimeExtenderPowerUpConfig>().extraTime
                                             : items.get<MovesExtenderPowerUpConfig>().extraMoves;
}

} // namespace

// One offer prices both extenders.
GameFailPopup::GameFailPopup(
    const Surroundings& surroundings, LevelConstraintType type, const InventoryItemsConfig& items)
    : AbstractGameContinuePopup(surroundings,
          {.item = getExtender(surroundings.inventory, type),
              .purchase = surroundings.inventory.gameContinuePurchaseOffer()},
          TutorialsTriggers::FAILED_LEVEL_POPUP_WITH_CONSTRAINT + std::string(toString(type))) {
    const auto& strings = Assets::strings().common;
    addHelp(TextFactory::getConstraintOutText(type),
        "+" + TextFactory::getConstraintText(type, amountOf(items, type)),
        IconFactory::getConstraintIconTexture(type, true));
    const std::uint32_t price = hasToBuy() ? surroundings.inventory.gameContinuePurchaseOffer()->price : 0;
    addContinueButton(strings.buttons.playOnLabel,
        create<CurrencyIcon>(price, CurrencyIcon::SMALL_TYPE, strings.free), "gameFailPopup_continueButton");
}

bool GameFailPopup::canHelp(IInventoryModel& inventory, LevelConstraintType type) {
    return getExtender(inventory, type)->amount() > 0 || inventory.gameContinuePurchaseOffer();
}
