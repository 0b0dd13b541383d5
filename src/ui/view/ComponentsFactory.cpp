/*
 * Builds the popups, components and actions that the views ask for, and supplies each with the
 * parts of the application model it works on. Many also receive the factory itself, so that they
 * can open further popups without knowing how those are made. Where the state of the game matters,
 * such as the Facebook connection, the number of offers or the readiness of the quests, the choice
 * between variants is made here at the time of the call. Some methods return null when there is
 * nothing to show, and callers must check for it.
 */
#include "view/ComponentsFactory.h"

#include "assets/Assets.h"
#include "model/ApplicationModel.h"
#include "model/inventory/itemTexts.h"
#include "service/ApplicationService.h"
#include "view/actions/BuyCurrencyAction.h"
#include "view/actions/ShowGraphDialogAction.h"
#include "view/components/buttons/QuestsButton.h"
#include "view/components/leaderboard/LeaderBoardComponent.h"
#include "view/components/social/FacebookConnectionRequiredView.h"
#include "view/components/social/FriendsPermissionRequiredView.h"
#include "view/popups/AnimationAndTextPopup.h"
#include "view/popups/friends/AskFriendForAreaUnlockPopup.h"
#include "view/popups/friends/InviteFriendsPopup.h"
#include "view/popups/friends/MessagesPopup.h"
#include "view/popups/friends/MobileInviteFriendsPopup.h"
#include "view/popups/friends/SendOrAskInventoryItemPopup.h"
#include "view/popups/quests/QuestsPopup.h"
#include "view/popups/store/BuyInventoryItemPopup.h"
#include "view/popups/store/BuyInventoryItemsPopup.h"
#include "view/popups/store/InsufficientCurrencyPopup.h"
#include "view/popups/store/RefillEnergyPopup.h"
#include "view/popups/store/StorePopup.h"

// Starts the purchase as well as creating it: the action comes back already performed, and the
// caller can wait for its completion.
std::shared_ptr<AbstractAction> ComponentsFactory::performBuyCurrencyAction(std::uint32_t price) {
    return performAction<BuyCurrencyAction>(_model.currency, _model.store, _model.services.network, *this, price);
}

// One popup serves two causes. The message about storage appears when the caller found no room or
// when the database lives in memory; otherwise the text is the one about billing.
std::shared_ptr<AbstractPopup> ComponentsFactory::getBillingServiceNotSupportedPopup(bool foundNoRoom) {
    const CommonStrings& common = Assets::strings().common;
    const auto& texts = common.popups.billingServiceNotSupportedPopup;
    return create<AnimationAndTextPopup>(AnimationAndTextPopup::Content{
        .type = AbstractStylePopupType::BIG,
        .withCloseButton = true,
        .title = texts.title,
        .description = foundNoRoom || _model.services.db.inMemory() ? common.noStorageMessage : texts.description,
        .animation = &Assets::common().animations.character,
        .armatureName = "facepalm",
    });
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getStorePopup() {
    return create<StorePopup>(_model.store, _model.currency, *this);
}

// The price is what the player could not pay. The handler gets the popup's sender, which lets the
// caller react when the player asks for all offers.
std::shared_ptr<AbstractPopup> ComponentsFactory::getInsufficientCurrencyPopup(
    std::uint32_t price, const Callback<Sender>& showAllOffersHandler) {
    auto popup = create<InsufficientCurrencyPopup>(_model.store, _model.currency, *this, _model.levels, price);
    popup->setShowAllOffersHandler(showAllOffersHandler);
    return popup;
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getBuyInventoryItemPopup(
    std::shared_ptr<IInventoryItemModel> item, const Callback<>& purchasedHandler) {
    // The offers and the description are read before the item is moved into the sale, since the
    // pointer is empty from then on.
    const bool severalOffers = item->purchaseOffers().size() > 1;
    const std::string description = typeDescription(item->itemType(), _model.config.inventoryItems);
    AbstractBuyInventoryPopup::Sale sale{std::move(item), description, _model.currency, *this, purchasedHandler};
    // Two or more offers get the popup with a choice; one offer, or none, gets the simple one.
    if (severalOffers) {
        return create<BuyInventoryItemsPopup>(std::move(sale));
    }
    return create<BuyInventoryItemPopup>(std::move(sale));
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getRefillEnergyPopup() {
    return create<RefillEnergyPopup>(_model.inventory, _model.services.network, *this);
}

std::shared_ptr<LeaderBoardComponent> ComponentsFactory::getLeaderBoardComponent(const LevelModel& level) {
    return create<LeaderBoardComponent>(_model, level);
}

// Null without a Facebook connection. With one, the action is created but not performed, so
// starting it is left to the caller.
std::shared_ptr<AbstractAction> ComponentsFactory::getShowGraphDialogAction(
    const std::string& actionType, const std::string& objectType, const std::string& objectKey) {
    return _model.facebook.connected() ? create<ShowGraphDialogAction>(_model.facebook, _model.services.network,
                                             actionType, objectType, objectKey)
                                       : nullptr;
}

// Tells what still keeps the player from his friends, in the order in which it has to be solved:
// first the connection, then the permission. Null means that nothing has to be asked for.
std::shared_ptr<AbstractActionRequiredView> ComponentsFactory::getSocialPermissionRequiredComponent() {
    FacebookModel& facebook = _model.facebook;
    if (!facebook.connected()) {
        return create<FacebookConnectionRequiredView>(facebook, _model.services.network, _model.fbConnectReward);
    }
    // While the permissions are not known yet, the player is not asked, because he may have
    // granted them already.
    return facebook.friendsPermissionGranted() || !facebook.permissionsKnown()
               ? nullptr
               : create<FriendsPermissionRequiredView>(facebook, _model.levels);
}

// The same popup as in getSendOrAskInventoryItemPopup(), but fixed to sending, and with a handler
// that hears when the player has acted.
std::shared_ptr<AbstractPopup> ComponentsFactory::getSendInventoryItemCompactPopup(
    InventoryItemType item, const Callback<>& doHandler) {
    const auto popup =
        create<SendOrAskInventoryItemPopup>(item, true, _model.friends, _model.requests, _model.tracking, *this);
    popup->doDelegate.addFunction(doHandler);
    return popup;
}

// With send true the player gives the item to friends, else he asks them for it.
std::shared_ptr<AbstractPopup> ComponentsFactory::getSendOrAskInventoryItemPopup(InventoryItemType item, bool send) {
    return create<SendOrAskInventoryItemPopup>(item, send, _model.friends, _model.requests, _model.tracking, *this);
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getAskFriendForAreaUnlockPopup(const AreaModel& area) {
    return create<AskFriendForAreaUnlockPopup>(area, _model.friends, _model.requests, *this);
}

// The connection is checked when the popup is made, so one that is open does not change its kind.
// The handler is attached to the popup for connected players; the mobile one has no use for it.
std::shared_ptr<AbstractPopup> ComponentsFactory::getInviteFriendsPopup(const Callback<>& doHandler) {
    if (!_model.facebook.connected()) {
        return create<MobileInviteFriendsPopup>(_model.facebook, _model.levels);
    }
    const auto popup = create<InviteFriendsPopup>(
        _model.friends, _model.requests, _model.inviteFriendsRewards, _model.levels, _model.tracking, *this);
    popup->doDelegate.addFunction(doHandler);
    return popup;
}

// Of the inventory the messages need just the energy, so they get that model and not the whole.
std::shared_ptr<AbstractPopup> ComponentsFactory::getMessagesPopup() {
    return create<MessagesPopup>(_model.friends, _model.requests, _model.inventory.energy(), *this);
}

// Null until the quests are ready, so a caller who wants the button has to ask again later.
std::shared_ptr<Button> ComponentsFactory::getQuestsButton() {
    return _model.quests.ready() ? create<QuestsButton>(_model.quests) : nullptr;
}

// The tutorials are passed in by the caller because the factory holds none itself. The play
// handler receives the quest that the player wants to play for.
std::shared_ptr<AbstractPopup> ComponentsFactory::getQuestsPopup(
    ITutorialsController& tutorials, const Callback<const Quest&>& playHandler) {
    return create<QuestsPopup>(_model.quests, tutorials, *this, playHandler);
}
