#pragma once

// The moments at which a tutorial may come. Those that end in "_" are followed by a name.
struct TutorialsTriggers {
    static constexpr auto PUZZLE_SHOWN = "puzzleShown";
    static constexpr auto MAP_SHOWN = "mapShown";
    static constexpr auto PUZZLE_SHOWN_AFTER_POWER_UPS = "puzzleShownAfterPowerUps";
    static constexpr auto LEVEL_START_POPUP_OPENED = "levelStartPopupOpened";
    static constexpr auto LEVEL_WIN_POPUP_OPENED = "levelWinPopupOpened";
    static constexpr auto LOCKED_TILE_CLICKED = "lockedTitleClicked";
    static constexpr auto INVENTORY_ITEM_FREE_GRANT = "inventoryItemFreeGrant";
    static constexpr auto FAILED_LEVEL_POPUP_WITH_CONSTRAINT = "failedLevelPopupWithConstraint_"; // its type
    static constexpr auto GAME_UNSOLVABLE_POPUP_WITH_BOOSTER = "gameUnsolvablePopupWithBooster_"; // its type
    static constexpr auto QUESTS_ENABLED_FIRST_TIME = "questsEnabledFirstTime";
    static constexpr auto QUESTS_POPUP_OPENED_FIRST_TIME = "questsPopupOpenedFirstTime";
    static constexpr auto FIRST_QUEST_COMPLETED = "firstQuestCompleted";
};
