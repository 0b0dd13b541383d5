#pragma once

#include "model/inventory/InventoryItemType.h"
#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"

class BoosterController;
class ComponentsFactory;
class InventoryItemButton;
struct GameViewModels;

// The four boosters at the foot of the HUD. From time to time one of them draws attention to itself.
class GameHudBoostersPanel : public UIElement {
public:
    GameHudBoostersPanel(const GameViewModels& models, ComponentsFactory& factory);
    ~GameHudBoostersPanel() override;

    Delegate<> boosterAppliedDelegate; // by any of them

    void levelCompleteHandler();
    void reset(); // the level is played again

private:
    template <class Controller, class Button>
    void addBooster(const GameViewModels& models, ComponentsFactory& factory, InventoryItemType type);

    void highlightBooster();

    std::vector<std::shared_ptr<InventoryItemButton>> _buttons;
    std::vector<std::unique_ptr<BoosterController>> _controllers; // one for each button
};
