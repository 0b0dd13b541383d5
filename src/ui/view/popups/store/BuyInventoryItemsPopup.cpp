/*
 * Lists every purchase offer of the item as a row with its own buy button, next to a description
 * and a pet chosen by item type. A tap on a row passes its offer to the purchase flow of the base
 * class.
 */
#include "view/popups/store/BuyInventoryItemsPopup.h"

#include "assets/Assets.h"
#include "model/inventory/IInventoryItemModel.h"
#include "view/components/CharacterComponent.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/text/UITextField.h"
#include "view/popups/store/PopupOfferRow.h"

#include <ranges>

BuyInventoryItemsPopup::BuyInventoryItemsPopup(Sale sale) : AbstractBuyInventoryPopup(sale) {
    const auto text = addDescriptionField({});
    text->setText(sale.description);
    text->setHAlign(HorizontalAlign::LEFT);
    text->setRect({500, 250, 520, 260});
    _character = create<CharacterComponent>(CharacterComponent::resolvePetAnimationName(item().itemType()));
    _character->setScale(0.82);
    _character->setPosition(290, 605);
    _contentContainer->addChild(_character);
    addRows();
}

void BuyInventoryItemsPopup::onShowComplete() {
    AbstractBuyInventoryPopup::onShowComplete();
    // The pet starts to move only when the popup has been shown completely.
    _character->playAndLoop();
}

void BuyInventoryItemsPopup::addRows() {
    constexpr int GAP = 70;
    constexpr std::uint32_t LIGHT_RED = 0xEB6B62;
    std::vector<std::shared_ptr<PopupOfferRow>> rows;
    double y = 640;
    for (const InventoryItemPurchaseOffer& offer : item().purchaseOffers()) {
        addBackgroundLine(false, y, 0.7);
        // Each handler keeps its own copy of the offer, so it buys what its row shows, whatever
        // the loop variable referred to later.
        rows.push_back(create<PopupOfferRow>(
            PopupOfferRow::Goods{.icon = IconFactory::getInventoryItemIconTexture(item().itemType()),
                .amount = offer.amount,
                .amountPrefix = "x"},
            PopupOfferRow::Columns{.icon = 75, .amount = 260, .tag = 560},
            Callback<>(lifetime(), [this, offer] { buyOffer(offer); })));
        rows.back()->setPrice(offer.price);
        rows.back()->setY(y);
        _contentContainer->addChild(rows.back());
        y += PopupOfferRow::HEIGHT + GAP;
    }
    // The praise goes to the last row, so the offers must be ordered with the best one at the end.
    // The list must not be empty either, because back() needs an element.
    rows.back()->showTag(LIGHT_RED, Assets::strings().common.popups.buyInventoryItemsPopup.bestValue);
    // Queued from the bottom row to the top one, while the loop above placed them from the top.
    for (const auto& row : std::views::reverse(rows)) {
        _elementsAnimator.addElement(row);
    }
}
