/*
 * Offers two power-ups as buttons in a centred row and tells which of them are selected. The
 * constructor fills _buttons and _items in step, and getSelected relies on that to pair them by
 * index. A finished purchase selects its button at once, then blocks touches while the button
 * drops in, and ends with sparkles.
 */
#include "view/popups/level/PopupPowerUpsPanel.h"

#include "assets/Assets.h"
#include "config/game/GameConfig.h"
#include "display/FrameClock.h"
#include "model/inventory/IInventoryModel.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelsModel.h"
#include "runtime/Numbers.h"
#include "runtime/Random.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/buttons/InventoryItemButton.h"
#include "view/components/layouts/HorizontalLayout.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

#include <numbers>

PopupPowerUpsPanel::PopupPowerUpsPanel(
    const AbstractLevelPopup::Surroundings& surroundings, const LevelModel& level) {
    const InventoryItemLocksConfig& locks = surroundings.config.inventoryItemsLocks;
    const int maxLevelIndex = surroundings.levels.maxPlayerLevel().id().levelGlobalIndex();
    for (const auto type : {InventoryItemType::TILES_SIMPLIFIER_POWER_UP, InventoryItemType::HIGHLIGHT_POWER_UP}) {
        const auto item = surroundings.inventory.getInventoryItem(type);
        const auto button = create<InventoryItemButton>(item, surroundings.factory, true);
        // The lock depends on both the level of this popup and the highest level of the player, so
        // a replayed early level is judged with both.
        button->setLocked(locks.isLocked(type, level.id().levelGlobalIndex(), maxLevelIndex));
        // A type without a minimum level gets 0.
        button->setLockedLevel(locks.getMinLevelIndex(type).value_or(0));
        button->paymentProcessFinishDelegate.addFunction<&PopupPowerUpsPanel::button_paymentFinishedHandler>(this);
        single<TutorialInteractiveObjects>().addObject("powerUpsPanelButton_" + std::string(toString(type)), *button);
        _pad->addChild(button);
        _buttons.push_back(button);
        _items.push_back(item);
    }
    _pad->setLayout(
        std::make_unique<HorizontalLayout>(HorizontalLayout::Options{.gap = 45, .adjustContainerBothSizes = true}));
    // Drawn here already so that the layout gives the pad its size. Without it the height taken
    // over in the next step would not yet fit the buttons.
    _pad->draw();
    setHeight(_pad->height());
    addChild(_pad);
}

PopupPowerUpsPanel::Items PopupPowerUpsPanel::getSelected() const {
    Items selected;
    for (std::size_t i = 0; i < _items.size(); ++i) {
        if (_buttons[i]->selected()) {
            selected.push_back(_items[i]);
        }
    }
    return selected;
}

void PopupPowerUpsPanel::draw() {
    UIElement::draw();
    _pad->setX(half(width() - _pad->width()));
}

// What was bought here is for this game.
void PopupPowerUpsPanel::button_paymentFinishedHandler(InventoryItemButton& button) {
    // The payment process can end with nothing in stock, and then there is nothing to select.
    if (button.inventoryItem().amount() == 0) {
        return;
    }
    button.setSelected(true); // at once: a quick tap on Play takes it along
    // Blocks the whole panel, not just this button, until the timer below opens it again. The
    // timer ends with the panel, which also keeps the button in _buttons, so the captured
    // reference stays valid.
    setTouchable(false);
    button.dropIn(0.75);
    single<FrameClock>().timers().once(900ms, lifetime(), [this, &button] { // the popup is back
        setTouchable(true);
        sparkle(button);
    });
}

void PopupPowerUpsPanel::sparkle(const InventoryItemButton& button) {
    const auto sparkles = create<SkeletonAnimationWrapper>(Assets::common().animations.sparkles2.armature());
    // The sparkles are added to the panel and not to the pad, so the x of the pad counts too: a
    // pad at 100 and a button at 200 that is 180 wide give 390.
    sparkles->setPosition(_pad->x() + button.x() + half(button.width()), half(button.height()));
    sparkles->setRotation(2 * std::numbers::pi * single<IRandom>().next());
    sparkles->removeFromParentAfterComplete();
    addChild(sparkles);
    sparkles->play();
}
