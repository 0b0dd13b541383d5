#pragma once

#include "view/components/UIElement.h"

struct CurrencyOfferModel;

// A deal that brings items too. Only a tap on its price buys it.
class PopupStoreSpecialDealRow : public UIElement {
public:
    static constexpr int HEIGHT = 550;

    PopupStoreSpecialDealRow(const CurrencyOfferModel& deal, const Callback<>& buyHandler);

private:
    void addGoods(double x, std::shared_ptr<DisplayObject> picture, std::uint32_t amount);
    void addPriceButton(const CurrencyOfferModel& deal, const Callback<>& buyHandler);
};
