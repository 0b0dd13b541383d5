#pragma once

#include "view/popups/AbstractStylePopup.h"

class AbstractAction;
class IInventoryModel;
class NetworkState;

// Fills up the player's lives for coins, or asks his friends for them. It closes itself when none is missing any more.
class RefillEnergyPopup : public AbstractStylePopup {
public:
    RefillEnergyPopup(IInventoryModel& inventory, const NetworkState& network, ComponentsFactory& factory);

    void open(Callback<> onShown) override;

protected:
    void internalCloseButtonHandler() override;

private:
    void addHeart();
    void energy_changedHandler();
    void closeIfFull();
    void refillButton_triggeredHandler();
    void askButton_triggeredHandler();
    void currency_boughtHandler(const AbstractAction& action);

    IInventoryModel& _inventory;
    const NetworkState& _network;
    ComponentsFactory& _factory;
    std::shared_ptr<UITextField> _missingLives;
};
