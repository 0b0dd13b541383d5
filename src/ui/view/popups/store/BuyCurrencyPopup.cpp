/*
 * Stacks the chosen packs from a given height downwards and reports clicks and results to the
 * tracker. Subclasses can change the choice through getOffersToShow(), and the base class does the
 * buying.
 */
#include "view/popups/store/BuyCurrencyPopup.h"

#include "model/levels/LevelsModel.h"
#include "model/store/PurchaseCurrencyAction.h"
#include "model/store/StoreModel.h"
#include "tracking/ActionsTracker.h"
#include "tracking/ActionsTrackerHelperStorage.h"
#include "view/popups/store/PopupOfferRow.h"

BuyCurrencyPopup::BuyCurrencyPopup(StoreModel& store, CurrencyModel& currency, ComponentsFactory& factory,
    LevelsModel& levels, double rowsY, std::string origin)
    : AbstractBuyCurrencyPopup(store, currency, factory), _levels(levels), _rowsY(rowsY), _origin(std::move(origin)) {
}

std::vector<const CurrencyOfferModel*> BuyCurrencyPopup::getOffersToShow() const {
    std::vector<const CurrencyOfferModel*> offers;
    // Takes references, not copies: the pointers must lead to the store's own offers, which
    // createPackRow() compares by address.
    for (const CurrencyOfferModel& offer : _store.offers()) {
        offers.push_back(&offer);
    }
    return offers;
}

void BuyCurrencyPopup::showOffers() {
    constexpr int GAP = 70;
    const auto offers = getOffersToShow();
    double y = _rowsY;
    for (std::size_t i = 0; i < offers.size(); ++i) {
        // A null entry uses up its index but no height. With {null, A} and a start at 250, A
        // stands at 250 with the picture for index 1.
        if (offers[i]) {
            addBackgroundLine(false, y, 0.7);
            const auto row = createPackRow(*offers[i], i, false);
            row->setY(y);
            addRow(row);
            y += PopupOfferRow::HEIGHT + GAP;
        }
    }
}

void BuyCurrencyPopup::buy(const CurrencyOfferModel& offer) {
    AbstractBuyCurrencyPopup::buy(offer);
    track("ca_click", offer);
}

void BuyCurrencyPopup::purchaseAction_completeHandler(const PurchaseCurrencyAction& action) {
    AbstractBuyCurrencyPopup::purchaseAction_completeHandler(action);
    // Whatever isn't a success counts as "ca_cancel", so errors are reported like a player's own
    // cancellation.
    track(action.success() ? "ca_purchase" : "ca_cancel", action.offer());
}

void BuyCurrencyPopup::track(const std::string& currencyAction, const CurrencyOfferModel& offer) const {
    ActionsTracker::trackAction(
        EconomyBuyCurrencyUiTrackingAction(ActionsTracker::getCurrentUserArea(_levels.maxPlayerLevel().id()),
            currencyAction, ActionsTrackerHelperStorage::dsi(), _origin, offer.amount));
}
