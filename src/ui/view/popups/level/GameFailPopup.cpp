/*
 * Offers more time or more moves when a level's limit has run out, with the limit's type choosing
 * the item, the texts and the icon. The item comes from the inventory and its price from the one
 * continue offer. canHelp() tells beforehand whether the popup has anything to give, and the
 * constructor relies on that.
 */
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

// Neither switch on the type has a default label, so a compiler that warns of unhandled enum
// values points here when a type is added.
InventoryItemType extenderOf(LevelConstraintType type) {
    switch (type) {
    case LevelConstraintType::TIME:
        return InventoryItemType::TIME_EXTENDER;
    case LevelConstraintType::MOVES:
    case LevelConstraintType::NONE: // never runs out
        break;
    }
    return InventoryItemType::MOVES_EXTENDER;
}

// Has to choose the same extender as extenderOf(), or the number promised would not be that of the
// item used.
std::uint32_t amountOf(const InventoryItemsConfig& items, LevelConstraintType type) {
    switch (type) {
    case LevelConstraintType::TIME:
        return items.get<TimeExtenderPowerUpConfig>().extraTime;
    case LevelConstraintType::MOVES:
    case LevelConstraintType::NONE:
        break;
    }
    return items.get<MovesExtenderPowerUpConfig>().extraMoves;
}

} // namespace

// One offer prices both extenders.
GameFailPopup::GameFailPopup(
    const Surroundings& surroundings, LevelConstraintType type, const InventoryItemsConfig& items)
    : AbstractGameContinuePopup(surroundings,
          {.item = surroundings.inventory.getInventoryItem(extenderOf(type)),
              .purchase = surroundings.inventory.gameContinuePurchaseOffer()},
          TutorialsTriggers::FAILED_LEVEL_POPUP_WITH_CONSTRAINT + std::string(toString(type))) {
    const auto& strings = Assets::strings().common;
    addHelp(TextFactory::getConstraintOutText(type),
        "+" + TextFactory::getConstraintText(type, amountOf(items, type)),
        IconFactory::getConstraintIconTexture(type, true));
    // The offer may be null for a player who has an extender, so it is read only if he has to buy.
    // In the other case the price is 0, and the icon also gets the word for free.
    const std::uint32_t price = hasToBuy() ? surroundings.inventory.gameContinuePurchaseOffer()->price : 0;
    addContinueButton(strings.buttons.playOnLabel,
        create<CurrencyIcon>(price, CurrencyIcon::SMALL_TYPE, strings.free), "gameFailPopup_continueButton");
}

// With an amount of 0 and no offer this is false. Either an extender in stock or a non-null offer
// is enough.
bool GameFailPopup::canHelp(IInventoryModel& inventory, LevelConstraintType type) {
    return inventory.getInventoryItem(extenderOf(type))->amount() > 0 || inventory.gameContinuePurchaseOffer();
}
