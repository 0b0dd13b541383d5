#pragma once

#include "model/inventory/InventoryItemType.h"
#include "model/quests/QuestType.h"
#include "util/sprintf.h"

// An event for analytics: what has happened, and how it is filed there.
struct TrackingAction {
    std::string id;
    std::string category;
    std::string action;
    std::string label;
    std::string value = {};

    std::string toString() const {
        return category + " " + action + " " + label + (value.empty() ? "" : ":" + value);
    }
};

struct InventoryItemsUseTrackingAction : TrackingAction {
    InventoryItemsUseTrackingAction(InventoryItemType item, const std::string& level)
        : TrackingAction{"inventory_items_use", "Inventory Items", "Use", util::sprintf("%s_%s", level, item)} {}
};

struct InventoryItemsPurchaseTrackingAction : TrackingAction {
    InventoryItemsPurchaseTrackingAction(std::uint32_t amount, InventoryItemType item, std::uint32_t price)
        : TrackingAction{"inventory_items_purchase", "Inventory Items", "Purchase",
              util::sprintf("%s_%d", item, amount), std::to_string(price)} {}
};

struct EconomyFirstPurchaseTrackingAction : TrackingAction {
    explicit EconomyFirstPurchaseTrackingAction(std::uint32_t pack)
        : TrackingAction{"economy_first_purchase", "Economy", "First_purchase", std::to_string(pack)} {}
};

struct QuestReadyToCollectTrackingAction : TrackingAction {
    explicit QuestReadyToCollectTrackingAction(QuestType quest)
        : TrackingAction{"quest_ready_to_collect", "Quests", "ReadyToCollect", std::string(::toString(quest))} {}
};

struct QuestRewardCollectedTrackingAction : TrackingAction {
    QuestRewardCollectedTrackingAction(QuestType quest, std::uint32_t rewardAmount, std::string_view rewardType)
        : TrackingAction{"quest_reward_collected", "Quests", "RewardCollected",
              util::sprintf("%s_%s_%d", quest, rewardType, rewardAmount)} {}
};

struct TreasureHuntActiveTrackingAction : TrackingAction {
    explicit TreasureHuntActiveTrackingAction(int area)
        : TrackingAction{
              "treasure_hunt_active", "TreasureHunt", "Active", util::sprintf("treasure_hunt_active_%d", area)} {}
};

struct TreasureHuntRewardClaimedTrackingAction : TrackingAction {
    TreasureHuntRewardClaimedTrackingAction(int area, int level)
        : TrackingAction{"treasure_hunt_reward_claimed", "TreasureHunt", "RewardClaimed",
              util::sprintf("rewarded_chest_%d_%d", area, level)} {}
};
