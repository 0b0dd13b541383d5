#pragma once

#include "view/popups/store/AbstractBuyCurrencyPopup.h"

class LevelsModel;

// Lists packs of coins: all of them.
class BuyCurrencyPopup : public AbstractBuyCurrencyPopup {
public:
    BuyCurrencyPopup(StoreModel& store, CurrencyModel& currency, ComponentsFactory& factory, LevelsModel& levels)
        : BuyCurrencyPopup(store, currency, factory, levels, 250, "origin_buy") {}

protected:
    // The rows begin at that height, and events tell the origin.
    BuyCurrencyPopup(StoreModel& store, CurrencyModel& currency, ComponentsFactory& factory, LevelsModel& levels,
        double rowsY, std::string origin);

    // An empty place gets no row, but the next one has the picture for its own.
    virtual std::vector<const CurrencyOfferModel*> getOffersToShow() const;

    void showOffers() override;
    void buy(const CurrencyOfferModel& offer) override;
    void purchaseAction_completeHandler(const PurchaseCurrencyAction& action) override;

    void track(const std::string& currencyAction, const CurrencyOfferModel& offer) const;

private:
    LevelsModel& _levels;
    double _rowsY;
    std::string _origin;
};
