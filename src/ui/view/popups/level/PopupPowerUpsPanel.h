#pragma once

#include "view/components/UIElement.h"
#include "view/popups/level/AbstractLevelPopup.h"

class IInventoryItemModel;
class InventoryItemButton;

// The power-ups that the player can take into a game. One that he buys here counts as picked.
class PopupPowerUpsPanel : public UIElement {
public:
    using Items = std::vector<std::shared_ptr<IInventoryItemModel>>;

    PopupPowerUpsPanel(const AbstractLevelPopup::Surroundings& surroundings, const LevelModel& level);

    const std::vector<std::shared_ptr<InventoryItemButton>>& getButtons() const { return _buttons; }
    Items getSelected() const;

    void draw() override;

private:
    void button_paymentFinishedHandler(InventoryItemButton& button);
    void sparkle(const InventoryItemButton& button);

    std::shared_ptr<UIElement> _pad = create<UIElement>();
    std::vector<std::shared_ptr<InventoryItemButton>> _buttons;
    Items _items; // one for each button
};
