#pragma once

#include "config/game/InventoryItemLocksConfig.h"
#include "config/game/InventoryItemsConfig.h"
#include "config/game/ScoringConfig.h"

// From when on the screens show what. Level numbers count from 1.
struct ViewConfig {
    std::int32_t maxLevelOfTileBlackout = 5; // up to this level blocked tiles are marked from the start
    std::int32_t maxLevelOfMapArrow = 0;
    double alarmCharacterTime = 1; // seconds
    std::int32_t alarmSeconds = 3;
    std::int32_t alarmSecondsAfterExtend = 3;
    std::int32_t alarmMoves = 3;
    std::int32_t alarmMovesAfterExtend = 3;
    std::int32_t clockAnimationSeconds = 0;
    std::int32_t showBoostersLevel = 1;
    std::int32_t showLeaderBoardLevel = 1;
    std::int32_t showStartPopupsLevel = 1;
    std::int32_t showShareButtonLevel = 1;
};

// The points that the bonus phase gives for what is left of a level.
struct BonusConfig {
    std::int32_t scoreByBonusTile = 1;
    std::uint32_t scoreBySecond = 1;
    std::uint32_t scoreByMove = 1;
};

// The tuning of the game.
struct GameConfig {
    std::uint32_t availableAreasCount = 0; // 0: as many as the map has
    double autoHintDelay = 3000; // milliseconds
    std::int32_t forceGoToMapAfterLevel = -1; // a level number; -1 never
    std::int32_t fbConnectCoinRewardAmount = 0;
    double timeConstraintMultiplier = 1; // for the time limits of all levels

    InventoryItemsConfig inventoryItems;
    InventoryItemLocksConfig inventoryItemsLocks;
    std::map<InventoryItemType, int> inventoryItemsUnlockAward;
    ViewConfig view;
    ScoringConfig scoring;
    BonusConfig bonus;

    // How many of the item the player is given for winning the level that unlocks it.
    std::int32_t getUnlockAward(InventoryItemType type) const;
};

// From the "game" section of config.json.
GameConfig readGameConfig(JsonView game);
