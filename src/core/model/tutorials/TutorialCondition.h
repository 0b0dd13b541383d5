#pragma once

#include "model/inventory/InventoryItemType.h"
#include "runtime/JsonView.h"

// Where the player is when a tutorial might come. Numbers count from 1, and 0 stands for none.
struct TutorialSituation {
    int playerLevel = 0; // the first one without a star
    int puzzleLevel = 0; // the one chosen last
    int puzzleLayout = 0; // of the running game
    std::vector<InventoryItemType> unlockedItems; // which the newest level introduces
};

// What must hold for a tutorial to come.
struct TutorialCondition {
    enum Type { PLAYER_LEVEL_NUMBER, PUZZLE_LEVEL_NUMBER, PUZZLE_LAYOUT_NUMBER, INVENTORY_ITEM_UNLOCKED };

    Type type;
    int minNumber = 0; // 0: no limit
    int maxNumber = 0;
    int equalsNumber = 0; // wins over both
    std::optional<InventoryItemType> item;
    bool unlocked = true;

    bool matches(const TutorialSituation& situation) const;
};
template <>
inline constexpr auto enumNames<TutorialCondition::Type> = std::to_array<std::string_view>(
    {"playerLevelNumber", "puzzleLevelNumber", "puzzleLayoutNumber", "inventoryItemUnlocked"});

// None, and an error in the log, for one that the game doesn't know.
std::optional<TutorialCondition> readTutorialCondition(JsonView source);
