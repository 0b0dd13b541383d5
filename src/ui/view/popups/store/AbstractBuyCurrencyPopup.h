#pragma once

#include "view/popups/AbstractStylePopup.h"

class BuyCoinsAnimation;
class CirclePreloader;
class PopupOfferRow;
class PurchaseCurrencyAction;
class StoreModel;
struct CurrencyOfferModel;

// Sells coins for money. When they have flown to the player it closes itself; a purchase that fails leaves it open for
// another try. It only watches: what is bought arrives without it, too.
class AbstractBuyCurrencyPopup : public AbstractStylePopup {
public:
    void open(Callback<> onShown) override;

protected:
    AbstractBuyCurrencyPopup(StoreModel& store, CurrencyModel& currency, ComponentsFactory& factory);
    void init() override;

    // When the prices are known: at once, or while the popup is open already.
    virtual void showOffers() = 0;

    // With the tags that it deserves, and the picture for its place in the list.
    std::shared_ptr<PopupOfferRow> createPackRow(const CurrencyOfferModel& pack, std::size_t index, bool inStore);
    void addRow(std::shared_ptr<UIElement> row);
    void removeRows();
    // One after another, from the last to the first: now, or when the popup opens.
    void letRowsEnter();

    virtual void buy(const CurrencyOfferModel& offer);
    virtual void purchaseAction_completeHandler(const PurchaseCurrencyAction& action);
    // For a row.
    Callback<> buyHandler(const CurrencyOfferModel& offer);

    void onDispose() override;

    StoreModel& _store;

private:
    void store_readyHandler();

    ComponentsFactory& _factory;
    std::shared_ptr<CirclePreloader> _preloader;
    std::vector<std::shared_ptr<UIElement>> _rows;
    std::unique_ptr<PopupShowElementsAnimator> _rowsAnimator = std::make_unique<PopupShowElementsAnimator>();
    std::shared_ptr<BuyCoinsAnimation> _coinsAnimation;
    bool _hasOpened = false;
};
