#pragma once

#include "runtime/RepeatingTimer.h"
#include "view/map/hud/MapHudPanel.h"

class ButtonWithBadge;
class ComponentsFactory;
class IconAndValueGroup;
class FriendsModel;
class InventoryModel;
class LevelsModel;
class NetworkState;

// The player's coins and lives, and the ways to his friends. Its position is that of the middle of its upper edge.
class MapHudTopPanel : public MapHudPanel {
public:
    MapHudTopPanel(InventoryModel& inventory, FriendsModel& friends, const LevelsModel& levels,
        const NetworkState& network, ComponentsFactory& factory);

    // Lets coins and lives stand still, while the player is still to find what he has got.
    void setFrozen(bool frozen);
    // Keeps so many coins, which he has got, out of the counter until the callback comes.
    Callback<> hideCoins(std::uint32_t coins);

private:
    void currency_changedHandler();
    void energy_changedHandler();
    void updateEnergyText();
    void friends_requestsChangedHandler();

    void coinsHandler();
    void livesHandler();
    void inviteButton_triggeredHandler();
    void messagesButton_triggeredHandler();
    bool ensureNetworkIsReachable() const; // or tells the player that it isn't

    InventoryModel& _inventory;
    FriendsModel& _friends;
    const LevelsModel& _levels;
    const NetworkState& _network;
    ComponentsFactory& _factory;
    std::shared_ptr<IconAndValueGroup> _coins;
    std::shared_ptr<IconAndValueGroup> _lives;
    std::shared_ptr<ButtonWithBadge> _messages;
    RepeatingTimer _energyTimer;
    bool _isFrozen = false;
    std::uint32_t _hiddenCoins = 0;
};
