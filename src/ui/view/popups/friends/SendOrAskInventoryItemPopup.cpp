/*
 * Serves both for sending an inventory item to friends and for asking them for one. One flag
 * decides which: in the constructor it picks the request type, texts, random choice and tracking
 * delegate for the base class, and later it picks the sound and the records to track. A gift also
 * shows the item itself, if there is a picture of it.
 */
#include "view/popups/friends/SendOrAskInventoryItemPopup.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/inventory/itemTexts.h"
#include "model/track/TrackingModel.h"
#include "tracking/ActionsTracker.h"
#include "tracking/ActionsTrackerHelperStorage.h"
#include "view/components/CharacterComponent.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/sound/SoundController.h"

// The options are made from the parameters and not from _item and _send, because those members are
// set only after the base constructor has run. Asking passes no sent delegate.
SendOrAskInventoryItemPopup::SendOrAskInventoryItemPopup(InventoryItemType item, bool send, FriendsModel& friends,
    RequestsModel& requests, const TrackingModel& tracking, ComponentsFactory& factory)
    : AbstractFriendSelectorPopup(friends, requests, factory,
          {
              .type = send ? RequestType::gift(item) : RequestType::ask(item),
              .title = send ? Assets::strings().common.popups.sendOrAskInventoryItemPopup.getSend(
                                  typeNameWithArticle(item))
                            : Assets::strings().common.popups.sendOrAskInventoryItemPopup.getAskFor(
                                  typeNameWithArticle(item)),
              .description = TextFactory::getInventoryItemFriendSelectorDescriptionText(item, send),
              .buttonLabel =
                  send ? Assets::strings().common.buttons.sendLabel : Assets::strings().common.buttons.askLabel,
              .atRandom = send,
              .sentDelegate = send ? &tracking.sendGifts : nullptr,
          }),
      _item(item), _send(send) {
    if (send) {
        showItem();
    }
}

void SendOrAskInventoryItemPopup::open(Callback<> onShown) {
    AbstractFriendSelectorPopup::open(std::move(onShown));
    if (!_send) { // who proposes a gift tells so himself
        trackUi("show");
    }
}

void SendOrAskInventoryItemPopup::trackAction(int friendsCount) {
    // Asking is tracked without the number of friends and makes no sound; sending does both.
    if (!_send) {
        ActionsTracker::trackAction(SocialActionsAskedTrackingAction(_item));
        return;
    }
    SoundController::playSound(Assets::common().sounds.giftSent_01);
    ActionsTracker::trackAction(SocialActionsSentTrackingAction(friendsCount, _item));
}

void SendOrAskInventoryItemPopup::internalCloseButtonHandler() {
    AbstractFriendSelectorPopup::internalCloseButtonHandler();
    // Reads _send and _item after the base class has dealt with the closing, so that call must
    // leave the popup alive.
    trackUi("close");
}

// In place of the rabbit. Lives have no picture of their own.
void SendOrAskInventoryItemPopup::showItem() {
    constexpr Point MIDDLE{210, 300};
    // The character is hidden only once a picture is found, so its place doesn't stay empty for an
    // item without one.
    if (const auto texture = IconFactory::getInventoryItemIconTexture(_item)) {
        _character->setVisible(false);
        const auto icon = create<Image>(texture);
        icon->setScale(1.15);
        // The picture is centred on (210, 300): if it measures 200 by 160, its corner is at (110,
        // 220).
        icon->setPosition(MIDDLE.x - icon->width() / 2, MIDDLE.y - icon->height() / 2);
        _contentContainer->addChild(icon);
    }
}

void SendOrAskInventoryItemPopup::trackUi(const std::string& action) const {
    // The flag becomes a prefix, which gives "gift_close", "ask_show" and "ask_close". A
    // "gift_show" is not sent from this class, as open() tracks only asking.
    ActionsTracker::trackAction(SocialActionsGiftUiTrackingAction(
        ActionsTrackerHelperStorage::dsi(), (_send ? "gift_" : "ask_") + action, _item));
}
