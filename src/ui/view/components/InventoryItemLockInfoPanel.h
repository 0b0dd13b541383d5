#pragma once

#include "display/Point.h"
#include "model/inventory/InventoryItemType.h"
#include "runtime/Timers.h"
#include "view/components/UIElement.h"

class TouchEvent;
class UIColorRectElement;

// Tells which level opens a locked slot. It covers the screen with a veil, and goes with the next tap or by itself.
class InventoryItemLockInfoPanel : public UIElement {
public:
    // Beside that point of the stage. The level is counted from 0.
    static void show(Point position, InventoryItemType type, int unlockLevel);

    InventoryItemLockInfoPanel(Point position, InventoryItemType type, int unlockLevel);

    void draw() override;

private:
    void touchHandler(TouchEvent& event);
    void hide();

    Point _target;
    std::shared_ptr<UIColorRectElement> _veil;
    std::shared_ptr<UIElement> _panel;
    TimerId _timer;
    bool _hiding = false;
};
