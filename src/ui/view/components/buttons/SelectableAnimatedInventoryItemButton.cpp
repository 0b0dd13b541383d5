/*
 * Replaces the badges of a slot with an animation for as long as it is selected. The base class
 * handles the selection first, then the overlay is built or dropped to match. The two concrete
 * buttons differ only in the overlay they hand to the shared constructor.
 */
#include "view/components/buttons/SelectableAnimatedInventoryItemButton.h"

#include "assets/Assets.h"
#include "view/animations/SkeletonAnimationWrapper.h"

void SelectableAnimatedInventoryItemButton::setSelected(bool selected) {
    InventoryItemButton::setSelected(selected);
    // The pointer also tells whether the overlay is there, so a repeated call with the same value
    // adds no second animation.
    if (selected && !_selectedAnimation) {
        hideBadges();
        _selectedAnimation = create<SkeletonAnimationWrapper>(_overlay.animation.getArmatureByName(_overlay.armature),
            SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR * _overlay.scale);
        _selectedAnimation->setPosition(_overlay.position.x, _overlay.position.y);
        addChild(_selectedAnimation);
        _selectedAnimation->play(0);
    } else if (!selected && _selectedAnimation) {
        showBadges();
        // Empties the member as well, so that the next selection builds a new animation.
        std::exchange(_selectedAnimation, {})->removeFromParent();
    }
}

void SelectableAnimatedInventoryItemButton::highlight() {
    // A selected slot already stands out by its animation.
    if (!_selectedAnimation) {
        InventoryItemButton::highlight();
    }
}

FreezeInventoryItemButton::FreezeInventoryItemButton(
    std::shared_ptr<IInventoryItemModel> item, ComponentsFactory& factory, bool selectable)
    : SelectableAnimatedInventoryItemButton(std::move(item), factory, selectable,
          {Assets::game().animations.freeze, "freeze_ButtonOverlay", 1.15, {80, 80}}) {}

SameTypeInventoryItemButton::SameTypeInventoryItemButton(
    std::shared_ptr<IInventoryItemModel> item, ComponentsFactory& factory, bool selectable)
    : SelectableAnimatedInventoryItemButton(std::move(item), factory, selectable,
          {Assets::game().animations.magicWand, "MagicWand_ButtonOverlay", 1.35, {86, 88}}) {}
