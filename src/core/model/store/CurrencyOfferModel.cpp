/*
 * Fills in an offer's price from what the store tells of its product.
 */
#include "model/store/CurrencyOfferModel.h"

#include "bridges/IBilling.h"
#include "model/store/PriceHelper.h"
#include "runtime/Numbers.h"

void CurrencyOfferModel::setPrice(const StoreProduct& product) {
    price = static_cast<double>(product.priceMicros) / 1'000'000;
    currencyKey = product.currencyKey;
    localizedPrice = PriceHelper::clean(product.price);
    if (discountPercentage > 0) {
        // The percentage is taken of the reduced price and added to it: 4.99 with 25 percent gives
        // 6.2375, so 6.24.
        const double fullPrice = setPrecision(price + price * discountPercentage / 100, 2);
        originalPrice = PriceHelper::clean(PriceHelper::withAmount(product.price, fullPrice));
    }
}
