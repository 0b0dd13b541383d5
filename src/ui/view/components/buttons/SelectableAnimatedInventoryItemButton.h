/*
 * Declares a slot that carries a description of its overlay and builds the animation from it only
 * on selection. Subclasses choose the overlay in their constructors and need to override nothing.
 */
#pragma once

#include "view/components/buttons/InventoryItemButton.h"

class AbstractAnimation;
class SkeletonAnimationWrapper;

// A slot with an animation over it while its booster waits for a tile.
class SelectableAnimatedInventoryItemButton : public InventoryItemButton {
public:
    void setSelected(bool selected) override;
    void highlight() override;

protected:
    struct Overlay {
        // Held by reference, also in the button's copy of the struct, so the animation must
        // outlive the button.
        const AbstractAnimation& animation;
        // A view that owns no text: pass a literal or a string that outlives the button.
        std::string_view armature;
        double scale;
        Point position;
    };

    SelectableAnimatedInventoryItemButton(std::shared_ptr<IInventoryItemModel> item, ComponentsFactory& factory,
        bool selectable, const Overlay& overlay)
        : InventoryItemButton(std::move(item), factory, selectable), _overlay(overlay) {}

private:
    Overlay _overlay;
    // Null while no overlay is shown.
    std::shared_ptr<SkeletonAnimationWrapper> _selectedAnimation;
};

class FreezeInventoryItemButton : public SelectableAnimatedInventoryItemButton {
public:
    FreezeInventoryItemButton(
        std::shared_ptr<IInventoryItemModel> item, ComponentsFactory& factory, bool selectable = false);
};

class SameTypeInventoryItemButton : public SelectableAnimatedInventoryItemButton {
public:
    SameTypeInventoryItemButton(
        std::shared_ptr<IInventoryItemModel> item, ComponentsFactory& factory, bool selectable = false);
};
