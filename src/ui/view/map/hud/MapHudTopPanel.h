#pragma once

#include "runtime/RepeatingTimer.h"
#include "view/map/hud/MapHudPanel.h"

class AbstractPopup;
class ButtonWithBadge;
class ComponentsFactory;
class IconAndValueGroup;
class InventoryModel;

// The player's coins and lives, and the ways to his friends. Its position is that of the middle of its upper edge.
class MapHudTopPanel : public MapHudPanel {
public:
    MapHudTopPanel(InventoryModel& inventory, ComponentsFactory& factory);

    // How many messages wait for him.
    void setMessagesCount(std::uint32_t count);

private:
    void currency_changedHandler();
    void energy_changedHandler();
    void updateEnergyText();

    void coinsHandler();
    void livesHandler();
    void inviteButton_triggeredHandler();
    void messagesButton_triggeredHandler();

    InventoryModel& _inventory;
    ComponentsFactory& _factory;
    std::shared_ptr<IconAndValueGroup> _coins;
    std::shared_ptr<IconAndValueGroup> _lives;
    std::shared_ptr<ButtonWithBadge> _messages;
    RepeatingTimer _energyTimer;
};
