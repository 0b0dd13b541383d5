/*
 * Holds the texts that the whole game shares, as a tree of nodes under CommonStrings. The strings
 * bundle fills them by dotted keys from a language file, such as common.buttons.okLabel. Texts
 * with bracketed markers have getters that put the values in, and some of these choose between a
 * singular and a plural wording. The getters read the texts at the moment of the call, so a string
 * fetched earlier keeps its old language after another one is loaded.
 */
#pragma once

#include "assets/strings/PopupsStrings.h"
#include "assets/strings/TestWorldStrings.h"
#include "assets/strings/TutorialsStrings.h"

// For each kind of item its name, the name with an article as it stands in sentences, and what it does.
struct GameInventoryItemsStrings : StringsNode {
    using StringsNode::StringsNode;

    // The member's name is also the last part of its key in the language files, so renaming one
    // here cuts it off from its translations.
    TEXT(timeExtenderName);
    TEXT(timeExtenderNameWithArticle);
    TEXT(timeExtenderDescription);
    TEXT(timeExtenderUse);
    TEXT(movesExtenderName);
    TEXT(movesExtenderNameWithArticle);
    TEXT(movesExtenderDescription);
    TEXT(magnetPowerUpName);
    TEXT(magnetPowerUpNameWithArticle);
    TEXT(magnetPowerUpDescription);
    TEXT(tilesSimplifierPowerUpName);
    TEXT(tilesSimplifierPowerUpNameWithArticle);
    TEXT(tilesSimplifierPowerUpDescription);
    TEXT(highlightPowerUpName);
    TEXT(highlightPowerUpNameWithArticle);
    TEXT(highlightPowerUpDescription);
    TEXT(constraintFreezeBoosterName);
    TEXT(constraintFreezeBoosterNameWithArticle);
    TEXT(constraintFreezeBoosterDescription);
    TEXT(constraintFreezeBoosterEffectHint);
    TEXT(autoSolveBoosterName);
    TEXT(autoSolveBoosterNameWithArticle);
    TEXT(autoSolveBoosterDescription);
    TEXT(reshuffleBoosterName);
    TEXT(reshuffleBoosterNameWithArticle);
    TEXT(reshuffleBoosterDescription);
    TEXT(sameTypeSolverBoosterName);
    TEXT(sameTypeSolverBoosterNameWithArticle);
    TEXT(sameTypeSolverBoosterDescription);
    TEXT(energyName);
    TEXT(energyNameWithArticle);
    TEXT(lockedText);

    // The marker has to be spelled just as in the language files: "Adds [AMOUNT] seconds" with 15
    // gives "Adds 15 seconds".
    std::string getTimeExtenderDescription(std::uint32_t seconds) const {
        return timeExtenderDescription.filled({{"[AMOUNT]", seconds}});
    }
    std::string getTimeExtenderUse(std::uint32_t seconds) const {
        return timeExtenderUse.filled({{"[AMOUNT]", seconds}});
    }
    std::string getMovesExtenderDescription(std::uint32_t moves) const {
        return movesExtenderDescription.filled({{"[AMOUNT]", moves}});
    }
    // The amount is put in as pairs, and nothing here converts it to single tiles.
    std::string getMagnetPowerUpDescription(std::uint32_t pairs) const {
        return magnetPowerUpDescription.filled({{"[AMOUNT]", pairs}});
    }
    // Levels are counted from 1.
    std::string getLockedText(std::uint32_t level, std::string_view itemWithArticle) const {
        // Nothing is added to the level, so a caller with index 9 passes 10. The item lands inside
        // a sentence, which is why it should be one of the "…WithArticle" texts.
        return lockedText.filled({{"[LEVEL]", level}, {"[INVENTORY_ITEM_NAME]", itemWithArticle}});
    }
};

struct RequestsStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(askForAreaUnlockMessage);
    TEXT(askForInventoryItemMessage);
    TEXT(sendInventoryItemMessage);
    TEXT(inviteMessage);

    // The names come as one finished string. Joining several, as in "A, B and C", is up to the
    // caller.
    std::string getAskForAreaUnlockMessage(std::string_view userNames) const {
        return askForAreaUnlockMessage.filled({{"[USER_NAMES]", userNames}});
    }
    // The item goes in as given, so the caller decides between the bare name and the one with an
    // article, to suit the sentence.
    std::string getAskForInventoryItemMessage(std::string_view userNames, std::string_view item) const {
        return askForInventoryItemMessage.filled({{"[USER_NAMES]", userNames}, {"[INVENTORY_ITEM_NAME]", item}});
    }
    std::string getSendInventoryItemMessage(std::string_view userNames, std::string_view item) const {
        return sendInventoryItemMessage.filled({{"[USER_NAMES]", userNames}, {"[INVENTORY_ITEM_NAME]", item}});
    }
    // The marker here is [USER_NAME], in the singular. A translation that used [USER_NAMES] from
    // the messages above would not get its name filled in.
    std::string getInviteMessage(std::string_view userName) const {
        return inviteMessage.filled({{"[USER_NAME]", userName}});
    }
};

// Labels that are shown as they stand, which is why there are no getters.
struct ButtonsStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(cancelLabel);
    TEXT(continueLabel);
    TEXT(quitLabel);
    TEXT(shareLabel);
    TEXT(useLabel);
    TEXT(buyLabel);
    TEXT(playLabel);
    TEXT(playOnLabel);
    TEXT(retryLabel);
    TEXT(endLevelLabel);
    TEXT(refillLabel);
    TEXT(askFriendsLabel);
    TEXT(askLabel);
    TEXT(unlockNowLabel);
    TEXT(copyToClipboardLabel);
    TEXT(copiedLabel);
    TEXT(refreshLabel);
    TEXT(allowLabel);
    TEXT(connectLabel);
    TEXT(okLabel);
    TEXT(acceptLabel);
    TEXT(livesFullLabel);
    TEXT(helpLabel);
    TEXT(inviteLabel);
    TEXT(sendLabel);
    TEXT(yesLabel);
    TEXT(noLabel);
    TEXT(reportProblemLabel);
    TEXT(thankYouLabel);
    TEXT(playLastUserLevelLabel);
    TEXT(returnLabel);
};

struct ConstraintsStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(movesName);
    TEXT(movesDescription);
    // For exactly one move. No amount is filled in, so the text has to say "one" by itself.
    TEXT(movesDescriptionSingular);
    TEXT(movesOut);
    TEXT(timeName);
    TEXT(timeDescription);
    TEXT(timeOut);

    std::string getMovesDescription(std::uint32_t moves) const {
        // Only 1 takes the singular. 0 goes to the other text and reads like 5 does, with its
        // number.
        return moves == 1 ? std::string(movesDescriptionSingular) : movesDescription.filled({{"[AMOUNT]", moves}});
    }
    // Seconds have one wording for every amount, 1 included.
    std::string getTimeDescription(std::uint32_t seconds) const {
        return timeDescription.filled({{"[AMOUNT]", seconds}});
    }
};

// A "…Banner" is the wording for the banner of a new layout, a "…Plural" that for any number but 1.
struct GoalsStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(pointsGoal);
    TEXT(pointsScore);
    TEXT(matchTiles);
    TEXT(matchTilesBanner);
    TEXT(matchGoalTiles);
    TEXT(matchGoalTilesBanner);
    TEXT(uncoverImages);
    TEXT(uncoverImagesBanner);
    TEXT(uncoverImagesPlural);
    TEXT(uncoverImagesPluralBanner);
    TEXT(solveAllLayouts);
    TEXT(solveAllLayoutsBanner);
    TEXT(solveAllLayoutsPlural);
    TEXT(solveAllLayoutsPluralBanner);

    std::string getPointsGoal(std::uint32_t score) const { return pointsGoal.filled({{"[AMOUNT]", score}}); }
    std::string getPointsScore(std::uint32_t score) const { return pointsScore.filled({{"[AMOUNT]", score}}); }
    // Unlike images and layouts, tiles have no separate text for 1: each amount goes into the same
    // sentence.
    std::string getMatchTiles(std::uint32_t tiles) const { return matchTiles.filled({{"[AMOUNT]", tiles}}); }
    std::string getMatchTilesBanner(std::uint32_t tiles) const {
        return matchTilesBanner.filled({{"[AMOUNT]", tiles}});
    }
    std::string getMatchGoalTiles(std::uint32_t tiles) const { return matchGoalTiles.filled({{"[AMOUNT]", tiles}}); }
    std::string getMatchGoalTilesBanner(std::uint32_t tiles) const {
        return matchGoalTilesBanner.filled({{"[AMOUNT]", tiles}});
    }
    // 1 gives uncoverImages unchanged, while 0 or 4 gives the plural text with the number in it.
    std::string getUncoverImages(std::uint32_t images) const {
        return counted(images, uncoverImages, uncoverImagesPlural);
    }
    // Both texts have to come from the banner wording. They are of the same type, so a mix-up with
    // the plain pair, or a swap of the two, would compile.
    std::string getUncoverImagesBanner(std::uint32_t images) const {
        return counted(images, uncoverImagesBanner, uncoverImagesPluralBanner);
    }
    std::string getSolveAllLayouts(std::uint32_t layouts) const {
        return counted(layouts, solveAllLayouts, solveAllLayoutsPlural);
    }
    std::string getSolveAllLayoutsBanner(std::uint32_t layouts) const {
        return counted(layouts, solveAllLayoutsBanner, solveAllLayoutsPluralBanner);
    }

private:
    // The text for one is returned without filling, so a marker in it would be shown as it is. All
    // other counts, 0 included, share the second text, so a language with several plural forms
    // needs a wording there that suits 2 as well as 5.
    static std::string counted(std::uint32_t count, const LocalizedText& one, const LocalizedText& many) {
        return count == 1 ? std::string(one) : many.filled({{"[AMOUNT]", count}});
    }
};

struct ErrorsStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(invalidFBSession);
    TEXT(wrongQMToken);
};

// Each occasion has a title, a message and an action. The versions texts differ: one title serves
// two messages, and the one about a deprecated version has a label to apply but none to cancel.
struct LocalNotificationsStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(energyRefilledTitle);
    TEXT(energyRefilledMessage);
    TEXT(energyRefilledAction);
    TEXT(treasureHuntStartedTitle);
    TEXT(treasureHuntStartedMessage);
    TEXT(treasureHuntStartedAction);
    TEXT(dailyBonusTitle);
    TEXT(dailyBonusMessage);
    TEXT(dailyBonusAction);
    TEXT(threeDaysMissedTitle);
    TEXT(threeDaysMissedMessage);
    TEXT(threeDaysMissedAction);
    TEXT(weekMissedTitle);
    TEXT(weekMissedMessage);
    TEXT(weekMissedAction);
    TEXT(versionsTitle);
    TEXT(versionsUpdateAvailableMessage);
    TEXT(versionsUpdateAvailableCancelLabel);
    TEXT(versionsUpdateAvailableApplyLabel);
    TEXT(versionsDeprecatedMessage);
    TEXT(versionsDeprecatedApplyLabel);
};

// A node of its own even for a single text, because a key such as "areas.3.name" needs something
// between the index and the name.
struct AreaStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(name);
};

// The areas by their indexes. The list grows with the largest index that a language file has.
class AreasStrings : public StringsNode {
public:
    using StringsNode::StringsNode;

    // One more than the largest index asked for so far, gaps included: if only index 4 occurs, the
    // size is 5 and the four areas before it have had no text set. Loading another language
    // doesn't shorten the list.
    std::size_t size() const { return _areas.size(); }
    // The index isn't checked and has to be below size().
    const AreaStrings& operator[](std::size_t index) const { return *_areas[index]; }

    // Not a plain lookup: asking for an index that is still beyond the list creates the areas up
    // to it. Null means that the index can't be used.
    StringsNode* node(std::string_view index) override;

private:
    // Held by pointers so that an area stays at its address while the list grows. Otherwise the
    // nodes that node() hands out, and references from operator[], would dangle after the next
    // push_back.
    std::vector<std::unique_ptr<AreaStrings>> _areas;
};

// Each node adds a part to the key and a direct text doesn't, as in "common.goals.pointsGoal"
// against "common.loading".
struct CommonStrings : StringsNode {
    using StringsNode::StringsNode;

    NODE(GameInventoryItemsStrings, inventoryItems);
    NODE(RequestsStrings, requests);
    NODE(ButtonsStrings, buttons);
    NODE(ConstraintsStrings, constraints);
    NODE(GoalsStrings, goals);
    NODE(TutorialsStrings, tutorials);
    NODE(PopupsStrings, popups);
    NODE(ErrorsStrings, errors);
    NODE(LocalNotificationsStrings, localNotifications);
    NODE(AreasStrings, areas);
    NODE(TestWorldStrings, testWorld);

    TEXT(unknown);
    TEXT(loading);
    TEXT(free);
    TEXT(leaderboardYou);
    TEXT(leaderboard);
    TEXT(levelName);
    // The bundle hands these six to TimeUtil after each load. Days and hours have a singular and a
    // plural, minutes and seconds a single form.
    TEXT(timeDays);
    TEXT(timeHours);
    TEXT(timeDay);
    TEXT(timeHour);
    TEXT(timeMin);
    TEXT(timeSec);
    TEXT(friendsPermissionDescription);
    TEXT(gameStartPopupPowerUpsTitle);
    TEXT(gamePausePopupDescription);
    TEXT(gameWinPopupSubTitle);
    TEXT(gameWinPopupScoreTitle);
    TEXT(gameFailPopupDescription);
    TEXT(coins);
    // getCoins() chooses between this text for 1 and coinsMulti for the rest. The plain coins text
    // takes no part in that.
    TEXT(coinsOne);
    TEXT(coinsMulti);
    TEXT(insufficientCurrencyPopupDescription);
    TEXT(insufficientCurrencyPopupButtonLabel);
    TEXT(refillEnergyPopupTitle);
    TEXT(areaLockPopupDescription);
    TEXT(areaLockPopupUnlockedInDescription);
    TEXT(areaUnlockedPopupDescription);
    TEXT(areaActivatedPopupDescription);
    TEXT(fatalErrorPopupTitle);
    TEXT(fatalErrorPopupDescription);
    TEXT(secondStartTitle);
    TEXT(secondStartMessage);
    TEXT(noStorageTitle);
    TEXT(noStorageMessage);
    TEXT(fatalErrorFeedbackTitle);
    TEXT(fatalErrorFeedbackMessage);
    TEXT(noInternetAlertTitle);
    TEXT(connectionErrorAlertTitle);
    TEXT(facebookConnectedAlertTitle);
    TEXT(facebookDisconnectedAlertTitle);
    TEXT(storeConnectionErrorAlertTitle);
    TEXT(connectToPlayWithFriends);
    TEXT(andUnion);
    TEXT(otherFriendOne);
    TEXT(otherFriendsMulti);
    TEXT(salesPopupTitle);
    TEXT(salesPopupButtonLabel);
    TEXT(facebookConnectedReward);

    // Levels are counted from 1.
    std::string getLevelName(std::uint32_t level) const { return levelName.filled({{"[NUM]", level}}); }
    // Doesn't check for 1: a caller with a single friend has to take otherFriendOne itself.
    std::string getOtherFriendsMulti(std::uint32_t friends) const {
        return otherFriendsMulti.filled({{"[COUNT]", friends}});
    }
    std::string getCoins(std::uint32_t amount) const {
        // 0 takes coinsMulti, so "[AMOUNT] coins" gives "0 coins". The text for 1 is returned
        // without filling.
        return amount == 1 ? std::string(coinsOne) : coinsMulti.filled({{"[AMOUNT]", amount}});
    }
    // One text for every amount, without the choice that getCoins() makes.
    std::string getFacebookConnectedReward(std::uint32_t coins) const {
        return facebookConnectedReward.filled({{"[AMOUNT]", coins}});
    }
};
