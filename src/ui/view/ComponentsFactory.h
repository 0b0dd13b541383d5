#pragma once

#include "model/inventory/InventoryItemType.h"
#include "runtime/Callback.h"

#include <cstdint>
#include <memory>
#include <string>

class AbstractAction;
class AbstractActionRequiredView;
class AbstractPopup;
class ApplicationModel;
class AreaModel;
class Button;
class IInventoryItemModel;
class ITutorialsController;
class LeaderBoardComponent;
class LevelModel;
class Sender;
struct Quest;

// Makes the popups, and the parts of screens that need many models. Whoever asks names only what the popup is about:
//
//     _popups.add(_factory.getStorePopup());
//
// What the factory makes may keep it, and asks it for popups of its own.
class ComponentsFactory {
public:
    explicit ComponentsFactory(ApplicationModel& model) : _model(model) {}

    // Succeeds when the player can pay the price, if need be after he has bought coins. Without a price it opens the
    // shop, and succeeds when he buys any.
    std::shared_ptr<AbstractAction> performBuyCurrencyAction(std::uint32_t price = 0);

    std::shared_ptr<AbstractPopup> getBillingServiceNotSupportedPopup(bool foundNoRoom = false);

    // Both close by themselves once coins have been bought. The second tells that there are too few for the price, and
    // has a button to the first.
    std::shared_ptr<AbstractPopup> getStorePopup();
    std::shared_ptr<AbstractPopup> getInsufficientCurrencyPopup(
        std::uint32_t price, const Callback<Sender>& showAllOffersHandler);

    // Sells an item, closes by itself afterwards, and tells when it is bought.
    std::shared_ptr<AbstractPopup> getBuyInventoryItemPopup(
        std::shared_ptr<IInventoryItemModel> item, const Callback<>& purchasedHandler);

    // For a player without a life.
    std::shared_ptr<AbstractPopup> getRefillEnergyPopup();

    // How the player and his friends did in a level.
    std::shared_ptr<LeaderBoardComponent> getLeaderBoardComponent(const LevelModel& level);
    // Tells the friends of a success, once it is performed. None when the player isn't connected to them.
    std::shared_ptr<AbstractAction> getShowGraphDialogAction(
        const std::string& actionType, const std::string& objectType, const std::string& objectKey);

    // What the player has to do before he meets friends: connect, or allow it. None when he has done both, or the
    // network doesn't tell what he allows.
    std::shared_ptr<AbstractActionRequiredView> getSocialPermissionRequiredComponent();

    // For sending an item to friends, for asking them, for inviting others, and for what they have sent. The handler
    // hears when the player has tapped the button that sends.
    std::shared_ptr<AbstractPopup> getSendInventoryItemCompactPopup(
        InventoryItemType item, const Callback<>& doHandler = {});
    std::shared_ptr<AbstractPopup> getSendOrAskInventoryItemPopup(InventoryItemType item, bool send);
    std::shared_ptr<AbstractPopup> getAskFriendForAreaUnlockPopup(const AreaModel& area);
    std::shared_ptr<AbstractPopup> getInviteFriendsPopup(const Callback<>& doHandler = {});
    std::shared_ptr<AbstractPopup> getMessagesPopup();

    // Leads to the quests. None before there are any.
    std::shared_ptr<Button> getQuestsButton();
    // The handler leads to a level in which a quest can be done.
    std::shared_ptr<AbstractPopup> getQuestsPopup(
        ITutorialsController& tutorials, const Callback<const Quest&>& playHandler);

private:
    ApplicationModel& _model;
};
