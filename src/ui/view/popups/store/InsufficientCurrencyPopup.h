#pragma once

#include "view/components/CharacterComponent.h"
#include "view/popups/store/BuyCurrencyPopup.h"

// The player can't pay a price. Three packs would help him, and a button leads to all offers. It closes when he has got
// the coins in another way.
class InsufficientCurrencyPopup : public BuyCurrencyPopup {
public:
    InsufficientCurrencyPopup(StoreModel& store, CurrencyModel& currency, ComponentsFactory& factory,
        LevelsModel& levels, std::uint32_t price);

    void setShowAllOffersHandler(PopupHandler handler) { setOkHandler(std::move(handler)); }

protected:
    std::vector<const CurrencyOfferModel*> getOffersToShow() const override;
    void buy(const CurrencyOfferModel& offer) override;
    void purchaseAction_completeHandler(const PurchaseCurrencyAction& action) override;

private:
    void closeIfEnough();
    void showCharacter(CharacterComponent::Mood mood);
    void sayGoodbye();

    CurrencyModel& _currency;
    std::uint32_t _price;
    bool _isBuying = false;
    std::unique_ptr<Lifetime> _goodbye; // the popup is about to close, because the player doesn't want to buy
};
