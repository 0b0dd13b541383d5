/*
 * Offers a booster for a board that can't be solved, and fits the title, the picture and the
 * button to the booster's type and to how the player gets it. The base class does the buying and
 * continuing. canHelp() has to be true for the same booster beforehand, or the button would need a
 * price that no offer gives.
 */
#include "view/popups/level/BoosterGameUnsolvablePopup.h"

#include "assets/Assets.h"
#include "model/inventory/IInventoryItemModel.h"
#include "model/inventory/itemTexts.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/icons/CurrencyIcon.h"
#include "view/components/icons/InventoryItemIcon.h"
#include "view/tutorials/TutorialsTriggers.h"

BoosterGameUnsolvablePopup::BoosterGameUnsolvablePopup(
    const Surroundings& surroundings, const std::shared_ptr<IInventoryItemModel>& booster, bool isFree)
    : AbstractGameContinuePopup(surroundings,
          {.item = booster,
              .purchase = booster->purchaseOffers().empty() ? nullptr : &booster->purchaseOffers().front(),
              .isFree = isFree},
          TutorialsTriggers::GAME_UNSOLVABLE_POPUP_WITH_BOOSTER + std::string(toString(booster->itemType()))) {
    const InventoryItemType type = booster->itemType();
    const auto& strings = Assets::strings().common;
    const auto& texts = strings.popups.gameUnsolvablePopup;
    addHelp(type == InventoryItemType::RESHUFFLE_BOOSTER ? texts.titleNotPossible : texts.title, typeName(type),
        IconFactory::getInventoryItemIconTexture(type, true));
    constexpr auto TUTORIAL_NAME = "gameUnsolvablePopup_continueButton";
    if (hasToBuy()) {
        // The same first offer that the constructor hands to the base for charging, so the price
        // shown is the price paid.
        const std::uint32_t price = booster->purchaseOffers().front().price;
        addContinueButton(
            strings.buttons.buyLabel, create<CurrencyIcon>(price, CurrencyIcon::SMALL_TYPE), TUTORIAL_NAME);
    } else {
        // A free booster passes 0, and one in stock passes 1 even if the player has 5.
        addContinueButton(strings.buttons.useLabel,
            create<InventoryItemIcon>(type, isFree ? 0 : 1, false, strings.free), TUTORIAL_NAME);
    }
}

bool BoosterGameUnsolvablePopup::canHelp(const IInventoryItemModel& booster, bool isFree) {
    return isFree || booster.amount() > 0 || !booster.purchaseOffers().empty();
}
