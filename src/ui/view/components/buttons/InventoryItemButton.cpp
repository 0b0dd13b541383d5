#include "view/components/buttons/InventoryItemButton.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "display/TouchEvent.h"
#include "model/inventory/IInventoryItemModel.h"
#include "tracking/ActionsTracker.h"
#include "tracking/ActionsTrackerHelperStorage.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/ComponentsFactory.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/InventoryItemLockInfoPanel.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/popups/AbstractPopup.h"
#include "view/popups/PopupsLayer.h"
#include "view/sound/SoundController.h"

InventoryItemButton::InventoryItemButton(
    std::shared_ptr<IInventoryItemModel> item, ComponentsFactory& factory, bool selectable)
    : Button(IconFactory::getInventoryItemIconTexture(item->itemType()),
          Options{.filters = ButtonStatesFilterConfigVO::withTintWhenDisabled()}),
      _inventoryItem(std::move(item)), _factory(factory), _selectable(selectable),
      _badge(create<Image>(Assets::common().textures.gui.amount_small_circle)),
      _amountField(TextFactory::createField(UITextFonts::SMALL_FONT, TextFactory::WHITE_COLOR)),
      _lockIcon(create<Image>(Assets::common().textures.gui.lock_icon)) {
    _badge->setPosition(30, 20);
    _badges->addChild(_badge);
    _amountField->setRect({15, 15, _badge->width() + 26, _badge->height() + 11});
    _badges->addChild(_amountField);
    _lockIcon->setScale(0.55);
    _lockIcon->setPosition(46 - _lockIcon->width() / 2, 34 - _lockIcon->height() / 2);
    _badges->addChild(_lockIcon);
    container().addChild(_badges);
    updateBadges();

    _inventoryItem->changedDelegate.addFunction<&InventoryItemButton::updateBadges>(this);
    touchSignal().addFunction<&InventoryItemButton::touchHandler>(this);
}

void InventoryItemButton::setEnabled(bool enabled) {
    _enabled = enabled;
    updateEnabled();
}

void InventoryItemButton::setLocked(bool locked) {
    _locked = locked;
    updateEnabled();
}

void InventoryItemButton::setSelected(bool selected) {
    _selected = selected;
    updateBadges();
    const auto& sounds = Assets::common().sounds;
    SoundController::playSound(selected ? sounds.item_activate : sounds.item_deactivate);
}

void InventoryItemButton::highlight() {
    const auto animation = create<SkeletonAnimationWrapper>(Assets::game().animations.boosterHighlight.armature());
    animation->setPosition(81, 89);
    animation->removeFromParentAfterComplete();
    addChild(animation);
    animation->play();
}

void InventoryItemButton::dropIn(double delay) {
    container().setScale(1.5);
    tween(container(), {{SCALE, 1}}, 0.15, {.delay = delay, .curve = "easeInQuad"});
}

void InventoryItemButton::tapHandler() {
    if (_inventoryItem->amount() == 0) {
        buy();
    } else if (!_selectable) {
        Button::tapHandler();
    }
}

void InventoryItemButton::updateEnabled() {
    Button::setEnabled(_enabled && !_locked);
    updateBadges();
}

void InventoryItemButton::updateBadges() {
    const auto& gui = Assets::common().textures.gui;
    const std::uint32_t amount = _inventoryItem->amount();
    const bool infinite = amount == IInventoryItemModel::INFINITE_AMOUNT;
    const bool selected = _selectable && _selected && amount > 0;
    _badge->setTexture(amount == 0 ? gui.add_small_circle
                       : selected  ? gui.active_small_circle
                       : infinite  ? gui.amount_infinite_circle
                                   : gui.amount_small_circle);
    _badge->setVisible(!_locked);
    _amountField->setText(std::to_string(amount));
    _amountField->setVisible(!_locked && amount > 0 && !infinite && !selected);
    _lockIcon->setVisible(_locked);

    if (selected && !_glow) {
        const auto glow = create<Image>(gui.tutorial_frame);
        glow->setPivotX(glow->width() / 2);
        glow->setPivotY(glow->height() / 2);
        glow->setScale(0.93);
        glow->setY(-5);
        container().addChildAt(glow, 0);
        _glow = glow;
    } else if (_glow) {
        _glow->setVisible(selected);
    }
}

void InventoryItemButton::touchHandler(TouchEvent& event) {
    const Touch* const touch = event.touch(*this, TouchPhase::ENDED);
    if (!touch || touch->cancelled() || !touch->isOver(*this)) {
        return;
    }
    if (_locked) {
        const Point center = localToGlobal({width() / 2, height() / 2});
        InventoryItemLockInfoPanel::show(center, _inventoryItem->itemType(), _lockedLevel);
    } else if (enabled() && _selectable && _inventoryItem->amount() > 0) {
        setSelected(!_selected);
        selectionDelegate.call(*this);
    }
}

void InventoryItemButton::buy() {
    paymentProcessStartDelegate.call(*this);
    track("item_click");
    if (_inventoryItem->purchaseOffers().empty()) {
        paymentProcessFinishDelegate.call(*this);
        return;
    }
    _itemPurchased = false;
    const auto purchased = [this] {
        _itemPurchased = true;
        track("item_purchase");
    };
    PopupsLayer::getInstance()->add(_factory.getBuyInventoryItemPopup(_inventoryItem, {lifetime(), purchased}),
        {.forced = true, .onClosed = Callback<>::to<&InventoryItemButton::buyPopup_closedHandler>(this)});
    playTapSound();
}

void InventoryItemButton::buyPopup_closedHandler() {
    if (!_itemPurchased) {
        track("item_close");
    }
    paymentProcessFinishDelegate.call(*this);
}

void InventoryItemButton::track(const std::string& action) {
    ActionsTracker::trackAction(InventoryItemsPurchaseUiTrackingAction(
        ActionsTrackerHelperStorage::dsi(), _inventoryItem->itemType(), action, ActionsTracker::currentUserLevel()));
}
