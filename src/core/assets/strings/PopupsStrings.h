/*
 * Declares the texts of the popups as a tree: PopupsStrings holds a node for each popup, and that
 * node holds its texts. Building a member enters it into its parent under the member's name, so a
 * renamed member no longer answers to the old key in the language files. The getters return filled
 * copies of texts with placeholders, while the members themselves keep the brackets. Placeholder
 * names differ between popups and have to match those in the translations.
 */
#pragma once

#include "assets/strings/StringsNode.h"

struct QuestGoal;
// Enough for a parameter in a declaration. Without a base the enum has int beneath it, and its
// definition must agree.
enum class QuestType;

struct BuyCurrencyPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(itemFree);
    TEXT(itemMostPopularBadge);
    TEXT(itemBestValueBadge);

    // The number goes in as bare digits: 20 turns "[PERCENT]" into "20", and a percent sign has to
    // come from the translation.
    std::string getBuyCurrencyPopupItemFree(std::uint32_t percent) const {
        return itemFree.filled({{"[PERCENT]", percent}});
    }
};

struct FacebookConnectRewardPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(description);
    TEXT(button);

    std::string getDescription(std::uint32_t coins) const { return description.filled({{"[AMOUNT]", coins}}); }
};

// The English texts are written out because TEXT would start each member as NO_TRANSLATION. The
// names are passed by hand here and have to equal the keys in the language files.
struct FacebookConnectPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    // The popup may come before any language is loaded.
    LocalizedText title{*this, "title", "Play with friends!"};
    LocalizedText description{*this, "description",
        "Playing with friends is more fun!\nHelp each other with gifts and progress faster in the game!"};
    LocalizedText descriptionReward{*this, "descriptionReward",
        "Playing with friends is more fun!\nHelp each other with gifts and progress faster in the game!\n\n"
        "Get free coins!"};
    LocalizedText button{*this, "button", "Connect"};

    // The built-in English has no "[AMOUNT]", so until a translation brings one the number doesn't
    // show: 50 coins still end in "Get free coins!".
    std::string getRewardDescription(std::uint32_t coins) const {
        return descriptionReward.filled({{"[AMOUNT]", coins}});
    }
};

struct AskFriendForAreaUnlockPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(description);

    // Here "[AMOUNT]" is a number of friends, not of coins as in the Facebook popups.
    std::string getDescription(std::uint32_t friends) const { return description.filled({{"[AMOUNT]", friends}}); }
};

struct InviteFriendsRewardCollectPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(description);
    TEXT(button);

    std::string getDescription(std::string_view reward) const {
        return description.filled({{"[ITEM_NAME]", reward}});
    }
};

struct GameUnsolvablePopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(titleNotPossible);
    TEXT(descriptionNotPossible);
    TEXT(descriptionNotFree);
    TEXT(descriptionFree);

    // Both item texts use "[ITEM_NAME]", not the "[INVENTORY_ITEM_NAME]" of the popup for sending
    // and asking.
    std::string getDescriptionNotFree(std::string_view item) const {
        return descriptionNotFree.filled({{"[ITEM_NAME]", item}});
    }
    std::string getDescriptionFree(std::string_view item) const {
        return descriptionFree.filled({{"[ITEM_NAME]", item}});
    }
};

struct MainGoalCompletedPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(text);
};

struct DailyBonusPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(description);
    TEXT(button);
};

struct MessagesPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(description);
    TEXT(noMessagesText);
};

struct DisconnectPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(text);
    TEXT(yesButtonText);
    TEXT(noButtonText);
};

struct InviteFriendsPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(description);
    TEXT(rewardDescription);
    TEXT(selectAll);
    TEXT(noFriendsToShow);
    TEXT(allAskedMessage);
    TEXT(allGotGiftMessage);
    TEXT(allInvitedMessage);
};

struct BuyInventoryItemsPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(itemCheaper);
    TEXT(bestValue);

    std::string getItemCheaper(std::uint32_t percent) const { return itemCheaper.filled({{"[PERCENT]", percent}}); }
};

struct SendOrAskInventoryItemPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(askForInventoryItem);
    TEXT(sendInventoryItem);
    TEXT(sendInventoryItemDescription);
    TEXT(askInventoryItemDescription);
    TEXT(sendEnergyItemDescription);
    TEXT(askEnergyItemDescription);

    std::string getAskFor(std::string_view item) const { return fill(askForInventoryItem, item); }
    std::string getSend(std::string_view item) const { return fill(sendInventoryItem, item); }
    std::string getSendInventoryItemDescription(std::string_view item) const {
        return fill(sendInventoryItemDescription, item);
    }
    std::string getAskInventoryItemDescription(std::string_view item) const {
        return fill(askInventoryItemDescription, item);
    }

private:
    // Keeps the placeholder that the four getters share in one place. The two energy texts have no
    // getter here.
    static std::string fill(const LocalizedText& text, std::string_view item) {
        return text.filled({{"[INVENTORY_ITEM_NAME]", item}});
    }
};

struct BillingServiceNotSupportedPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(description);
};

// The members with TypeDescription in their names are found by key: descriptionOf adds that ending
// to the name of the quest's type. A new quest type therefore needs a member named after it, or
// asking for its description ends in an error.
struct QuestsPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(title);
    TEXT(collectLabel);
    TEXT(newQuestBadge);
    TEXT(questGoButtonLabel);
    TEXT(unlockedQuestDescription);
    TEXT(winLayoutsTypeDescription);
    // Has to stay below the plural, as the last match in order of declaration wins. It serves
    // amounts of 0 and 1; 2 takes the plural.
    TEXT(winLayoutsTypeDescriptionSingular);
    // Has no singular beside it, so an amount of 1 reads this text too.
    TEXT(reshuffleTypeDescription);
    TEXT(playTimeTypeDescription);
    TEXT(matchTilesInAreaTypeDescription);
    TEXT(usePowerUpTypeDescription);
    TEXT(usePowerUpTypeDescriptionSingular);
    TEXT(matchGoldenTilesTypeDescription);
    TEXT(freeAnimalsTypeDescription);
    TEXT(gatherPointsTypeDescription);
    TEXT(sendGiftsTypeDescription);
    TEXT(sendInvitesTypeDescription);

    // What a quest of the type asks for.
    std::string getLocalizedDescription(QuestType questType, const QuestGoal& goal) const;

private:
    // Throws when no member fits. The reference is to a member and lives as long as this node.
    const LocalizedText& descriptionOf(std::string_view questType, std::uint32_t amount) const;
};

struct TreasureHuntPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(startPopupTopMessage);
    TEXT(startPopupLevelTag);
    TEXT(startPopupOkButtonLabel);
    TEXT(rewardPopupTopMessage);
    TEXT(rewardPopupOkButtonLabel);
    TEXT(endPopupWinTopMessage);
    TEXT(endPopupWinBottomMessage);
    TEXT(endPopupWinOkButtonLabel);
    TEXT(endPopupLoseTopMessage);
    TEXT(endPopupLoseBottomMessage);
    TEXT(endPopupLoseOkButtonLabel);
    TEXT(endPopupLastHuntMessage);
    TEXT(popupCongratsTitle);
    TEXT(popupTooBadTitle);
    TEXT(popupDefaultTitle);

    std::string getStartPopupLevelTag(std::uint32_t level) const {
        return startPopupLevelTag.filled({{"[LEVEL]", level}});
    }
};

struct GameQuitConfirmationPopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(askConfirmTitle);
    TEXT(askConfirmText);
    TEXT(quitConfirmedTitle);
    TEXT(quitConfirmedText);
};

struct StorePopupStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(dealsTab);
    TEXT(storeTab);
};

// The nodes are members, so they live as long as the parent that keeps raw pointers to them. Their
// order here is the order in which texts() lists them.
struct PopupsStrings : StringsNode {
    using StringsNode::StringsNode;

    NODE(BuyCurrencyPopupStrings, buyCurrencyPopup);
    NODE(FacebookConnectRewardPopupStrings, facebookConnectRewardPopup);
    NODE(FacebookConnectPopupStrings, facebookConnectPopup);
    NODE(AskFriendForAreaUnlockPopupStrings, askFriendForAreaUnlockPopup);
    NODE(InviteFriendsRewardCollectPopupStrings, inviteFriendsRewardCollectPopup);
    NODE(GameUnsolvablePopupStrings, gameUnsolvablePopup);
    NODE(MainGoalCompletedPopupStrings, mainGoalCompletedPopup);
    NODE(DailyBonusPopupStrings, dailyBonusPopup);
    NODE(MessagesPopupStrings, messagesPopup);
    NODE(DisconnectPopupStrings, disconnectPopup);
    NODE(InviteFriendsPopupStrings, inviteFriendsPopup);
    NODE(BuyInventoryItemsPopupStrings, buyInventoryItemsPopup);
    NODE(SendOrAskInventoryItemPopupStrings, sendOrAskInventoryItemPopup);
    NODE(BillingServiceNotSupportedPopupStrings, billingServiceNotSupportedPopup);
    NODE(QuestsPopupStrings, questsPopup);
    // The one key here without the Popup ending: below this node its texts are addressed as, for
    // example, "treasureHunt.popupTooBadTitle".
    NODE(TreasureHuntPopupStrings, treasureHunt);
    NODE(GameQuitConfirmationPopupStrings, gameQuitConfirmationPopup);
    NODE(StorePopupStrings, storePopup);
};
