/*
 * Turns the "game" section of the merged config into a GameConfig, with helpers for the larger
 * sections. The structs start with their defaults and the readers write over them, so a number
 * that the file leaves out keeps its default. Items are matched by their enum names, and unknown
 * ones are skipped.
 */
#include "config/game/GameConfig.h"

#include "config/readValue.h"
#include "util/DataFile.h"

namespace {

InventoryItemsConfig readInventoryItems(const DataFile& file, JsonView section) {
    InventoryItemsConfig config;
    // The flag lies in the same section as the item blocks, so the loop below meets its key too;
    // keys that enumByName doesn't know are skipped there.
    config.freeReshuffle = section["freeReshuffle"].truthy();
    for (const auto& [id, block] : section.members()) {
        const auto type = enumByName<InventoryItemType>(id);
        if (const auto item = type ? readInventoryItemConfig(*type, file.object(block, id)) : std::nullopt) {
            config.items.emplace(*type, *item);
        }
    }
    return config;
}

// Entries of unknown items and those that are no whole numbers count as missing.
std::map<InventoryItemType, int> readItemNumbers(JsonView section) {
    std::map<InventoryItemType, int> numbers;
    for (const auto& [id, value] : section.members()) {
        const auto type = enumByName<InventoryItemType>(id);
        // Presence decides here and not the value: a 0 is kept, while 2.5 is dropped.
        if (const auto number = value.wholeNumber(); type && number) {
            numbers.emplace(*type, *number);
        }
    }
    return numbers;
}

ViewConfig readView(JsonView section) {
    // Each field is handed over with its default in it, which stays when readUnlessZero passes the
    // entry by. A 0 in the file is thus no way to switch one of these off.
    ViewConfig config;
    readUnlessZero(section["maxLevelOfTileBlackout"], config.maxLevelOfTileBlackout);
    readUnlessZero(section["maxLevelOfMapArrow"], config.maxLevelOfMapArrow);
    readUnlessZero(section["alarmCharacterTime"], config.alarmCharacterTime);
    readUnlessZero(section["alarmSeconds"], config.alarmSeconds);
    readUnlessZero(section["alarmSecondsAfterExtend"], config.alarmSecondsAfterExtend);
    readUnlessZero(section["alarmMoves"], config.alarmMoves);
    readUnlessZero(section["alarmMovesAfterExtend"], config.alarmMovesAfterExtend);
    readUnlessZero(section["clockAnimationSeconds"], config.clockAnimationSeconds);
    readUnlessZero(section["showBoostersLevel"], config.showBoostersLevel);
    readUnlessZero(section["showLeaderBoardLevel"], config.showLeaderBoardLevel);
    readUnlessZero(section["showStartPopupsLevel"], config.showStartPopupsLevel);
    readUnlessZero(section["showShareButtonLevel"], config.showShareButtonLevel);
    return config;
}

ScoringConfig readScoring(JsonView section) {
    ScoringConfig config;
    readUnlessZero(section["scoreByPair"], config.scoreByPair);
    readUnlessZero(section["scoreByGoalTiles"], config.scoreByGoalTiles);
    readUnlessZero(section["scoreByGoalImage"], config.scoreByGoalImage);
    readUnlessZero(section["flawlessBonus"], config.flawlessBonus);
    readUnlessZero(section["maxScoreByPairMultiplier"], config.maxScoreByPairMultiplier);
    // Assigned in any case, unlike the numbers above: what the reader returns replaces the
    // default.
    config.scoreProgressRewards = readScoreProgressRewards(section["scoreProgressRewards"]);
    return config;
}

BonusConfig readBonus(JsonView section) {
    BonusConfig config;
    readUnlessZero(section["scoreByBonusTile"], config.scoreByBonusTile);
    readUnlessZero(section["scoreBySecond"], config.scoreBySecond);
    readUnlessZero(section["scoreByMove"], config.scoreByMove);
    return config;
}

} // namespace

std::int32_t GameConfig::getUnlockAward(InventoryItemType type) const {
    // Uses find because [] would add an entry and can't be called in a const method. A missing
    // item and an award of 0 look the same to the caller.
    const auto found = inventoryItemsUnlockAward.find(type);
    return found == inventoryItemsUnlockAward.end() ? 0 : found->second;
}

GameConfig readGameConfig(JsonView game) {
    const DataFile file("config.json");
    for (const char* section :
        {"inventoryItems", "inventoryItemLocks", "view", "globalConstraintMultipliers", "bonusGame"}) {
        // The returned object isn't used here; the calls let DataFile see these sections before a
        // value is read from them. "scoring" and "inventoryItemsUnlockAward" are read without such
        // a call.
        file.object(game[section], section);
    }
    GameConfig config;
    readUnlessZero(game["availableAreasCount"], config.availableAreasCount);
    readUnlessZero(game["autoHintDelay"], config.autoHintDelay);
    readUnlessZero(game["forceGoToMapAfterLevel"], config.forceGoToMapAfterLevel);
    readUnlessZero(game["fbConnectCoinRewardAmount"], config.fbConnectCoinRewardAmount);
    // Read by presence, so unlike the numbers before it a 0 in the file can take effect.
    readWhenPresent(game["globalConstraintMultipliers"]["timeConstraintMultiplier"], config.timeConstraintMultiplier);
    config.inventoryItems = readInventoryItems(file, game["inventoryItems"]);
    config.inventoryItemsLocks.levelNumbers = readItemNumbers(game["inventoryItemLocks"]);
    config.inventoryItemsUnlockAward = readItemNumbers(game["inventoryItemsUnlockAward"]);
    config.view = readView(game["view"]);
    config.scoring = readScoring(game["scoring"]);
    config.bonus = readBonus(game["bonusGame"]);
    return config;
}
