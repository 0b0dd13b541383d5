/*
 * Holds the record that analytics events share, and a struct for each event whose constructor
 * fills that record in. A caller builds such a struct and gives it to
 * ActionsTracker::trackAction(), which passes it to the listeners as a TrackingAction. The structs
 * add no fields, so a copy as plain TrackingAction, like the one that the receipt check keeps,
 * loses nothing. Category, action and label reach analytics as they are written here, so a changed
 * text counts there as a different event.
 */
#pragma once

#include "model/inventory/InventoryItemType.h"
#include "util/sprintf.h"

#include <optional>
#include <utility>
#include <vector>

// A purchase for money, as analytics and attribution want it.
struct TrackedPurchase {
    // Sent with both the transaction and the item, so that analytics can join them.
    std::string id;
    std::string currencyKey;
    std::string productName;
    std::string productCode;
    // The store gets it for the check. KochavaTrackingController reports an error and sends
    // nothing when it is empty.
    std::string receipt;
};

// An event for analytics: what has happened, and how it is filed there.
struct TrackingAction {
    // Many structs below fill these fields by position. The first five are all strings, so a
    // changed order would still compile and file the events wrongly. The id itself is neither sent
    // by GoogleAnalyticsTrackingController nor shown by toString().
    std::string id;
    std::string category;
    std::string action;
    std::string label;
    // A number as text, for a purchase its price. Empty means that there is none, and then it
    // isn't sent.
    std::string value = {};

    // Sent as further fields of an event, but not with a purchase.
    std::vector<std::pair<std::string, std::string>> customValues = {}; // by their names
    // Its presence decides the path: analytics gets a transaction and an item instead of an event,
    // and attribution takes no event without it.
    std::optional<TrackedPurchase> purchase = {};
    // ActionsTracker passes an event with this mark on like any other, so it is for the listeners
    // to heed it.
    bool onlyLogged = false;

    // Winning level 12 with 7 moves left reads "Levels Win level_win_12:7". Without a value the
    // colon goes too.
    std::string toString() const {
        return category + " " + action + " " + label + (value.empty() ? "" : ":" + value);
    }
};

// What the player does with the screens. The log tells it, analytics doesn't get it.
struct UiTrackingAction : TrackingAction {
    // Fields are set by name here because customValues and purchase are skipped on the way to
    // onlyLogged. The names must keep the order in which the fields are declared.
    UiTrackingAction(
        std::string uiId, std::string uiCategory, std::string uiAction, std::string uiLabel, std::string uiValue = {})
        : TrackingAction{.id = std::move(uiId),
              .category = std::move(uiCategory),
              .action = std::move(uiAction),
              .label = std::move(uiLabel),
              .value = std::move(uiValue),
              .onlyLogged = true} {}
};

// The events follow, each with what its label tells. Levels are numbered from 1 there, and so are areas.

struct LevelsStartTrackingAction : TrackingAction {
    // The number goes into the label unchanged, so the caller must already count from 1: global
    // index 11 has to come in as 12 to give "level_start_12".
    explicit LevelsStartTrackingAction(int level)
        : TrackingAction{"levels_start", "Levels", "Start", util::sprintf("level_start_%d", level)} {}
};

// Level 12 with 7 left gives the label "level_win_12" and the value "7".
struct LevelsWinTrackingAction : TrackingAction {
    // With the seconds or moves that are left.
    LevelsWinTrackingAction(int level, const Printable& left)
        : TrackingAction{"levels_win", "Levels", "Win", util::sprintf("level_win_%d", level), left.text()} {}
};

// After a win of level 12 the caller passes 13, which gives "level_max_13".
struct LevelsMaxTrackingAction : TrackingAction {
    // The level that the player has just reached: the one after that which he has won.
    explicit LevelsMaxTrackingAction(int level)
        : TrackingAction{"levels_max", "Levels", "Max", util::sprintf("level_max_%d", level)} {}
};

// The level is a text with its own prefix, so "level_12" gives "level_lost_level_12".
struct LevelsLostTrackingAction : TrackingAction {
    // The level as ActionsTracker::currentUserLevel() tells it.
    LevelsLostTrackingAction(const std::string& level, const Printable& tilesLeft)
        : TrackingAction{"levels_lost", "Levels", "Lost", "level_lost_" + level, tilesLeft.text()} {}
};

struct InventoryItemsUseTrackingAction : TrackingAction {
    // The label puts the level before the item, the other way round than the parameters.
    InventoryItemsUseTrackingAction(InventoryItemType item, const std::string& level)
        : TrackingAction{"inventory_items_use", "Inventory Items", "Use", util::sprintf("%s_%s", level, item)} {}
};

struct InventoryItemsUseWithSourceTrackingAction : TrackingAction {
    // Category and action are the same as without a source, so in analytics just the longer label
    // tells the two events apart.
    InventoryItemsUseWithSourceTrackingAction(
        InventoryItemType item, const std::string& level, const std::string& source)
        : TrackingAction{"inventory_items_use_with_source", "Inventory Items", "Use",
              util::sprintf("%s_%s_%s", level, item, source)} {}
};

struct InventoryItemsPurchaseTrackingAction : TrackingAction {
    // The amount is part of the label and the price is the value, so analytics adds up prices
    // separately for each size of purchase.
    InventoryItemsPurchaseTrackingAction(std::uint32_t amount, InventoryItemType item, std::uint32_t price)
        : TrackingAction{"inventory_items_purchase", "Inventory Items", "Purchase",
              util::sprintf("%s_%d", item, amount), std::to_string(price)} {}
};

// The days come first as a parameter and last in the label, which begins with
// "item_purchase_item_click_" for a click and goes on with item, level and days.
struct InventoryItemsPurchaseUiTrackingAction : UiTrackingAction {
    // "item_click", "item_purchase", "item_close"
    InventoryItemsPurchaseUiTrackingAction(const std::string& daysSinceInstall, InventoryItemType item,
        const std::string& itemAction, const std::string& level)
        : UiTrackingAction{"inventory_items_purchase_ui", "Inventory Items", "Purchase_UI",
              util::sprintf("item_purchase_%s_%s_%s_%s", itemAction, item, level, daysSinceInstall)} {}
};

struct EconomyFirstPurchaseTrackingAction : TrackingAction {
    // The label is the bare number of the pack, as "2".
    explicit EconomyFirstPurchaseTrackingAction(std::uint32_t pack)
        : TrackingAction{"economy_first_purchase", "Economy", "First_purchase", std::to_string(pack)} {}
};

// The label has its own order: "ca_click", pack 2, "origin_buy", "area_3" and "dsi_4" give
// "ca_click_2_origin_buy_area_3_dsi_4". Four of the parameters are strings, so the compiler won't
// notice a swap.
struct EconomyBuyCurrencyUiTrackingAction : UiTrackingAction {
    // "ca_click", "ca_purchase", "ca_cancel"; "origin_buy", "origin_insufficient"
    EconomyBuyCurrencyUiTrackingAction(const std::string& area, const std::string& currencyAction,
        const std::string& daysSinceInstall, const std::string& origin, std::uint32_t pack)
        : UiTrackingAction{"economy_buy_currency_ui", "Economy", "Buy_Currency_UI",
              util::sprintf("%s_%d_%s_%s_%s", currencyAction, pack, origin, area, daysSinceInstall)} {}
};

// "lives_show" at "level_12" gives "lives_show_level_12".
struct LivesAddLivesUiTrackingAction : UiTrackingAction {
    // "lives_click", "lives_show", "lives_close", "lives_request", "lives_purchase"
    LivesAddLivesUiTrackingAction(const std::string& livesAction, const std::string& level)
        : UiTrackingAction{"lives_add_lives_ui", "Lives", "Add_Lives_UI", livesAction + "_" + level} {}
};

struct MapPlayLastUserLevelButtonUiTrackingAction : UiTrackingAction {
    // The label is empty, and toString() then ends with a space.
    MapPlayLastUserLevelButtonUiTrackingAction()
        : UiTrackingAction{"map_play_last_user_level_button_ui", "Map", "Play_Next_Stage", ""} {}
};

// The amount is the value and not part of the label, so gifts of one type share a label whatever
// their size.
struct BonusDailyBonusFreeTrackingAction : TrackingAction {
    // A type of item, or "currency".
    BonusDailyBonusFreeTrackingAction(std::uint32_t amount, const Printable& item)
        : TrackingAction{"bonus_daily_bonus_free", "Bonus", "daily_bonus_free", item.text(), std::to_string(amount)} {
    }
};

struct QuestReadyToCollectTrackingAction : TrackingAction {
    // The text is taken at once, so the event keeps no reference to questType.
    explicit QuestReadyToCollectTrackingAction(const Printable& questType)
        : TrackingAction{"quest_ready_to_collect", "Quests", "ReadyToCollect", questType.text()} {}
};

struct QuestRewardCollectedTrackingAction : TrackingAction {
    // The amount comes last in the label, after the type of reward, and there is no value. Rewards
    // of different size therefore have different labels.
    QuestRewardCollectedTrackingAction(
        const Printable& questType, std::uint32_t rewardAmount, const Printable& rewardType)
        : TrackingAction{"quest_reward_collected", "Quests", "RewardCollected",
              util::sprintf("%s_%s_%d", questType, rewardType, rewardAmount)} {}
};

struct TreasureHuntActiveTrackingAction : TrackingAction {
    // Like the levels, the area is written as it comes in: 2 gives "treasure_hunt_active_2".
    explicit TreasureHuntActiveTrackingAction(int area)
        : TrackingAction{
              "treasure_hunt_active", "TreasureHunt", "Active", util::sprintf("treasure_hunt_active_%d", area)} {}
};

struct TreasureHuntRewardClaimedTrackingAction : TrackingAction {
    // Area 2 and level 12 give "rewarded_chest_2_12". Both are int, so mind their order.
    TreasureHuntRewardClaimedTrackingAction(int area, int level)
        : TrackingAction{"treasure_hunt_reward_claimed", "TreasureHunt", "RewardClaimed",
              util::sprintf("rewarded_chest_%d_%d", area, level)} {}
};

struct CheckpointFirstSessionTrackingAction : TrackingAction {
    // ActionsTracker::trackCheckpoint() builds this one, and the name alone becomes the label.
    explicit CheckpointFirstSessionTrackingAction(const std::string& name)
        : TrackingAction{"checkpoint_firstSession", "Checkpoint", "First Session", name} {}
};

struct ConnectionFacebookTrackingAction : TrackingAction {
    explicit ConnectionFacebookTrackingAction(bool connected)
        : TrackingAction{"connection_facebook", "Connection", "Facebook", connected ? "on" : "off"} {}
};

struct FriendPermissionsAllowTrackingAction : TrackingAction {
    // maxLevel is the text of ActionsTracker::getUserMaxLevel(), so "maxLevel_12" gives
    // "friends_allow_maxLevel_12".
    explicit FriendPermissionsAllowTrackingAction(const std::string& maxLevel)
        : TrackingAction{"friend_permissions_allow", "Friend Permissions", "Allow", "friends_allow_" + maxLevel} {}
};

struct FriendPermissionsCancelTrackingAction : TrackingAction {
    explicit FriendPermissionsCancelTrackingAction(const std::string& maxLevel)
        : TrackingAction{"friend_permissions_cancel", "Friend Permissions", "Cancel", "friends_cancel_" + maxLevel} {}
};

// Here an item is its type, "inviteFriend" or "FB_invites".
struct SocialActionsSentTrackingAction : TrackingAction {
    // Sending to 3 friends is one event with the value "3", not three events.
    SocialActionsSentTrackingAction(std::size_t amount, const Printable& item)
        : TrackingAction{"social_actions_sent", "Social Actions", "Sent", item.text(), std::to_string(amount)} {}
};

struct SocialActionsAskedTrackingAction : TrackingAction {
    // Without an amount, unlike sent and accepted, so no value is sent.
    explicit SocialActionsAskedTrackingAction(const Printable& item)
        : TrackingAction{"social_actions_asked", "Social Actions", "Asked", item.text()} {}
};

struct SocialActionsAcceptedTrackingAction : TrackingAction {
    SocialActionsAcceptedTrackingAction(std::size_t amount, const Printable& item)
        : TrackingAction{
              "social_actions_accepted", "Social Actions", "Accepted", item.text(), std::to_string(amount)} {}
};

// "invite_show" with "maxLevel_12" and "fb_3_13" gives "invite_invite_show_maxLevel_12_fb_3_13".
// The friends are the first parameter but the last part of the label.
struct SocialActionsInviteUiTrackingAction : UiTrackingAction {
    // "invite_show", "invite_click", "invite_close", "invite_invite"
    SocialActionsInviteUiTrackingAction(
        const std::string& friends, const std::string& inviteAction, const std::string& maxLevel)
        : UiTrackingAction{"social_actions_invite_ui", "Social Actions", "Invite_UI",
              "invite_" + inviteAction + "_" + maxLevel + "_" + friends} {}
};

// "messages_show" with 4 messages gives "mc_messages_show_messages_4".
struct SocialActionsMessageCenterUiTrackingAction : UiTrackingAction {
    // "messages_click", "messages_show", "messages_close"
    SocialActionsMessageCenterUiTrackingAction(const std::string& messagesAction, std::size_t messages)
        : UiTrackingAction{"social_actions_message_center_ui", "Social Actions", "Message_center_UI",
              util::sprintf("mc_%s_messages_%d", messagesAction, messages)} {}
};

// The item is the last parameter but leads the label, followed by the action and the days, as in
// "gift_show_dsi_3".
struct SocialActionsGiftUiTrackingAction : UiTrackingAction {
    // "gift_show", "gift_close", "ask_show", "ask_close"
    SocialActionsGiftUiTrackingAction(
        const std::string& daysSinceInstall, const std::string& giftAction, InventoryItemType item)
        : UiTrackingAction{"social_actions_gift_ui", "Social Actions", "Gift_UI",
              util::sprintf("%s_%s_%s", item, giftAction, daysSinceInstall)} {}
};
