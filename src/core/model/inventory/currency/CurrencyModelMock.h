#pragma once

#include "model/inventory/currency/CurrencyModel.h"
#include "model/inventory/currency/CurrencyOffersModelMock.h"

// For trying out the game without a store: coins are free here, so it never gets into the hands of players.
class CurrencyModelMock : public CurrencyModel {
public:
    using CurrencyModel::CurrencyModel;

    AbstractCurrencyOffersModel& offers() override { return _offers; }
    std::shared_ptr<AbstractAction> purchase(const CurrencyOfferModel& offer) override {
        return addPurchase(offer.amount);
    }

private:
    CurrencyOffersModelMock _offers;
};
