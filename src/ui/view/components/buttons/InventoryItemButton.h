#pragma once

#include "view/components/buttons/Button.h"

class ComponentsFactory;
class IInventoryItemModel;
class Image;

// The slot of a booster or power-up. A tap uses the item, or selects it in a selectable slot, or offers to buy it when
// there is none left; a locked slot tells which level opens it.
class InventoryItemButton : public Button {
public:
    InventoryItemButton(
        std::shared_ptr<IInventoryItemModel> item, ComponentsFactory& factory, bool selectable = false);

    // The player has selected the item or left it, or he begins to buy some and has ended that. triggeredSignal() tells
    // of its use in a slot that is not selectable.
    Delegate<InventoryItemButton&> selectionDelegate;
    Delegate<InventoryItemButton&> paymentProcessStartDelegate;
    Delegate<InventoryItemButton&> paymentProcessFinishDelegate;

    IInventoryItemModel& inventoryItem() const { return *_inventoryItem; }

    // A locked slot stays disabled whatever its owner wishes.
    void setEnabled(bool enabled);
    bool locked() const { return _locked; }
    void setLocked(bool locked);
    // The level that opens it, counted from 0.
    void setLockedLevel(int level) { _lockedLevel = level; }

    bool selectable() const { return _selectable; }
    bool selected() const { return _selected; }
    virtual void setSelected(bool selected);

    void showBadges() { _badges->setVisible(true); }
    void hideBadges() { _badges->setVisible(false); }

    // Draws attention to it, once.
    virtual void highlight();
    // Stands out, and after so many seconds falls into its place.
    void dropIn(double delay);

protected:
    void tapHandler() override;

private:
    void updateEnabled();
    void updateBadges();
    void touchHandler(TouchEvent& event);
    void buy();
    void buyPopup_closedHandler();
    void track(const std::string& action);

    std::shared_ptr<IInventoryItemModel> _inventoryItem;
    ComponentsFactory& _factory;
    bool _selectable;
    bool _selected = false;
    bool _enabled = true;
    bool _locked = false;
    int _lockedLevel = 0;
    bool _itemPurchased = false;
    std::shared_ptr<DisplayObject> _glow; // behind a selected item
    std::shared_ptr<UIElement> _badges = create<UIElement>();
    std::shared_ptr<Image> _badge;
    std::shared_ptr<UITextField> _amountField;
    std::shared_ptr<Image> _lockIcon;
};
