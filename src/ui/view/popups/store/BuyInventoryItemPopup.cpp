/*
 * Shows the item's first offer with its icon, description and price on a single button. Pressing
 * the button starts the purchase flow of the base class with that same offer.
 */
#include "view/popups/store/BuyInventoryItemPopup.h"

#include "assets/Assets.h"
#include "model/inventory/IInventoryItemModel.h"
#include "runtime/Numbers.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/icons/CurrencyIcon.h"
#include "view/components/text/UITextField.h"

BuyInventoryItemPopup::BuyInventoryItemPopup(Sale sale) : AbstractBuyInventoryPopup(sale) {
    // There must be at least one offer, because front() of an empty list is undefined.
    const InventoryItemPurchaseOffer& offer = item().purchaseOffers().front();
    addBackgroundLine(false, 420, 1.5);
    const auto text = addDescriptionField({});
    // Still filled, since the base class was given a copy of the sale.
    text->setText(sale.description);
    text->setRect({188, 930, 760, 200});
    const auto icon = IconFactory::getInventoryItemIcon(item().itemType(), offer.amount, true);
    // Half of the remaining width on each side centres the icon.
    icon->setPosition(half(_contentContainer->width() - icon->width()), 355);
    _contentContainer->addChild(icon);
    _elementsAnimator.addElement(icon, 2);
    addOkButton(ButtonStyle::GREEN_BIG_BUTTON, Assets::strings().common.buttons.buyLabel,
        create<CurrencyIcon>(offer.price, CurrencyIcon::SMALL_TYPE));
}

void BuyInventoryItemPopup::internalOkButtonHandler() { buyOffer(item().purchaseOffers().front()); }
