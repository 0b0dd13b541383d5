#pragma once

#include "model/inventory/currency/AbstractCurrencyOffersModel.h"

// What is on offer where there is no store.
class CurrencyOffersModelMock : public AbstractCurrencyOffersModel {
public:
    CurrencyOffersModelMock() {
        _offers = {{8, 0, "1.99 USD"}, {50, 5, "4.84 USD"}, {120, 15, "11.99 USD"}, {500, 150, "49.99 USD"},
            {1000, 500, "99.00 USD"}};
        _mostPopular = 2;
        setReady();
    }
};
