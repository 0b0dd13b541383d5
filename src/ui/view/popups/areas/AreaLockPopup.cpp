/*
 * Shows what it takes to unlock an area: a button with the price, a block for each friend required
 * and, if there is a time for it, a countdown. The constructor builds the parts, subscribes to the
 * lock and fills them through lock_changedHandler, which also serves later changes. That handler
 * closes the popup once the lock no longer waits. A tap on the button leads through the currency
 * action to purchase().
 */
#include "view/popups/areas/AreaLockPopup.h"

#include "actions/AbstractAction.h"
#include "assets/Assets.h"
#include "display/Image.h"
#include "model/levels/AreaModel.h"
#include "runtime/EventLoop.h"
#include "runtime/Numbers.h"
#include "tracking/ActionsTracker.h"
#include "tracking/AreaLockTrackingActions.h"
#include "util/Clock.h"
#include "util/TimeUtil.h"
#include "view/ComponentsFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/icons/CurrencyIcon.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/areas/FriendBlock.h"

AreaLockPopup::AreaLockPopup(
    AreaLockModel& lock, CurrencyModel& currency, ComponentsFactory& factory, const Callback<>& askHandler)
    : AbstractStylePopup(AbstractStylePopupType::BIG), _lock(lock), _factory(factory) {
    const CommonStrings& strings = Assets::strings().common;
    setTitle(lock.area().name());
    _unlockButton = addOkButton(ButtonStyle::GREEN_BIG_BUTTON, strings.buttons.unlockNowLabel, createPriceIcon());
    const auto text = addDescriptionField({.height = 130});
    text->setY(230);
    text->setText(strings.areaLockPopupDescription);
    addBackgroundLine(true, 260, 0.75);
    addBackgroundLine(false, 665, 1.4);
    addFriendBlocks(askHandler);
    addPreview();
    // Without such a time _timeLeftField stays null, and updateCountdown does nothing.
    if (lock.unlockForFreeAt()) {
        addCountdown();
    }
    addCurrencyComponent(currency, factory);
    lock.changedDelegate.addFunction<&AreaLockPopup::lock_changedHandler>(this);
    // Called by hand for the first filling, and only now, because it needs the blocks, the button
    // and the time field.
    lock_changedHandler();
}

void AreaLockPopup::close(Callback<> onClosed) {
    // Tracks each closing, so also the one after a purchase or when a forced popup takes the place
    // of this one.
    ActionsTracker::trackAction(LevelsAreaUnlockUiTrackingAction("area_action_close", _lock));
    AbstractStylePopup::close(std::move(onClosed));
}

void AreaLockPopup::internalOkButtonHandler() {
    ActionsTracker::trackAction(LevelsAreaUnlockUiTrackingAction("area_action_purchase", _lock));
    const std::uint32_t price = _lock.unlockPrice();
    if (price == 0) { // the shop would open for it
        purchase();
        return;
    }
    // Only a success buys; after a failure the popup stays open as it was. Bound to the lifetime,
    // since the popup may be gone before the action completes.
    _factory.performBuyCurrencyAction(price)->triggerOnComplete(lifetime(), [this](const AbstractAction& action) {
        if (action.success()) {
            purchase();
        }
    });
}

std::shared_ptr<CurrencyIcon> AreaLockPopup::createPriceIcon() const {
    return create<CurrencyIcon>(_lock.unlockPrice(), CurrencyIcon::SMALL_TYPE);
}

void AreaLockPopup::addFriendBlocks(const Callback<>& askHandler) {
    constexpr double GAP = 25;
    // Starts below zero to make up for the gap that is counted with each block. Three blocks of
    // 200 give -25 + 3 * 225 = 650, and in a container of 1000 the first stands at 175.
    double width = -GAP;
    for (std::uint32_t i = 0; i < _lock.requiredFriendsCount(); ++i) {
        _friendBlocks.push_back(create<FriendBlock>(askHandler));
        width += _friendBlocks.back()->width() + GAP;
    }
    double x = half(_contentContainer->width() - width);
    for (const auto& block : _friendBlocks) {
        block->setPosition(x, 380);
        _contentContainer->addChild(block);
        x += block->width() + GAP;
    }
}

void AreaLockPopup::addPreview() {
    const auto preview = create<Image>(Assets::map().textures.areaPreviews.at(_lock.area().index()));
    preview->setPosition(half(_contentContainer->width() - preview->width()), 760);
    _contentContainer->addChild(preview);
}

// On the lower right corner of the preview, with a tab that names it.
void AreaLockPopup::addCountdown() {
    const auto panel = create<Container>();
    panel->setPosition(768, 1078);
    const auto tab = create<Image>(Assets::common().textures.gui.message_center_tab_active);
    tab->setPosition(10, -80);
    panel->addChild(tab);
    const auto label = create<UITextField>(UITextFieldSettings{.font = UITextFonts::SMALL_FONT,
        .sizeMultiplier = 1.3,
        .color = TextFactory::BROWN_DARK_COLOR,
        .autoScale = true,
        .boundsAlign = true});
    label->setText(Assets::strings().common.areaLockPopupUnlockedInDescription);
    label->setRect({28, -73, 264, 62});
    panel->addChild(label);
    // Added after the tab, so it covers what reaches below the upper edge of the panel; the time
    // comes later still and lies on top.
    panel->addChild(create<Image>(Assets::common().textures.gui.popup_title_panel));
    _timeLeftField = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.6,
        .color = TextFactory::BLUE_COLOR,
        .autoScale = true,
        .boundsAlign = true});
    _timeLeftField->setRect({25, 15, 270, 80});
    panel->addChild(_timeLeftField);
    _contentContainer->addChild(panel);

    // Needs no first call of its own: the constructor fills the field through lock_changedHandler,
    // and the timer goes on from there each second.
    _timeLeftTimer = std::make_unique<RepeatingTimer>(
        single<EventLoop>().timers(), 1s, Callback<>::to<&AreaLockPopup::updateCountdown>(this));
    _timeLeftTimer->start();
}

void AreaLockPopup::lock_changedHandler() {
    const auto& friends = _lock.friendsWhoHelped();
    for (std::size_t i = 0; i < _friendBlocks.size(); ++i) {
        // Blocks beyond the list get an empty string: with three blocks and one helper, the last
        // two do. Helpers beyond the number of blocks are not shown.
        _friendBlocks[i]->setFriend(i < friends.size() ? friends[i] : std::string());
    }
    // The icon is made anew because the price may have changed, with the same offset that
    // addButtonAt gives.
    _unlockButton->setIcon(createPriceIcon(), PopupButtonsGroup::ICON_CORRECTION);
    updateCountdown();
    if (!_lock.waits()) {
        sendCloseSignal();
    }
}

void AreaLockPopup::updateCountdown() {
    if (const auto end = _lock.unlockForFreeAt(); end && _timeLeftField) {
        // The difference is in milliseconds, so 90000 gives 90 seconds. A time that has passed
        // shows as 0, and the popup stays until the lock itself reports a change.
        _timeLeftField->setText(TimeUtil::secondsToStr(std::max(0., (*end - Clock::time()) / 1000)));
    }
}

void AreaLockPopup::purchase() {
    _lock.purchaseUnlock();
    // The change of the lock may have led to this signal already. That does no harm, as
    // PopupsLayer::deletePopup ignores a popup that is already closing for good.
    sendCloseSignal();
}
