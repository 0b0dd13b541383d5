#pragma once

#include "actions/AbstractAction.h"

class AbstractPopup;
class ComponentsFactory;
class CurrencyModel;
class NetworkState;
class StoreModel;

// Succeeds when the player can pay the price, if need be after he has bought coins. Without a price it opens the shop,
// and succeeds when he buys any.
class BuyCurrencyAction : public AbstractAction {
public:
    BuyCurrencyAction(CurrencyModel& currency, const StoreModel& store, const NetworkState& network,
        ComponentsFactory& factory, std::uint32_t price);

protected:
    void start() override;

private:
    void show(std::shared_ptr<AbstractPopup> popup);
    void showAllOffersHandler(AbstractPopup& popup);
    void popup_closedHandler();

    CurrencyModel& _currency;
    const StoreModel& _store;
    const NetworkState& _network;
    ComponentsFactory& _factory;
    std::uint32_t _price;
    std::uint32_t _neededAmount;
    int _openPopups = 0;
};
