/*
 * Keeps the state of a popup whose tabs share one column of rows, rebuilt at each change of tab.
 */
#pragma once

#include "view/popups/store/AbstractBuyCurrencyPopup.h"

class StorePopupDealsCoinBackground;
class TabButton;

// The store: packs of coins on one tab, deals on the other.
class StorePopup : public AbstractBuyCurrencyPopup {
public:
    StorePopup(StoreModel& store, CurrencyModel& currency, ComponentsFactory& factory);

protected:
    void showOffers() override;
    void place() override;

private:
    // The values serve as indexes into _tabs.
    enum Tab { STORE_TAB, DEALS_TAB };

    void addTab(Tab tab);
    void changeTab(Tab tab);
    void showPacks();
    void showDeals();
    void addDeal(const CurrencyOfferModel& deal, std::size_t index);
    void addStoreRow(std::shared_ptr<UIElement> row, int height);

    struct TabParts {
        std::shared_ptr<UIElement> panel;
        std::shared_ptr<TabButton> button;
    };
    // Empty until addTab has run for each tab.
    TabParts _tabs[2];
    std::shared_ptr<StorePopupDealsCoinBackground> _coins;
    // Where the next row goes: changeTab resets it, addStoreRow moves it down.
    double _nextRowY = 0;
};
