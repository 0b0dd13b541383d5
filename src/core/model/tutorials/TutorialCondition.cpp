/*
 * Reads one condition and tests it against the player's situation. It is either about an item or
 * about one of three numbers, and reading refuses a condition that names no item or sets no limit.
 */
#include "model/tutorials/TutorialCondition.h"

#include "util/ErrorFactory.h"

#include <algorithm>

bool TutorialCondition::matches(const TutorialSituation& situation) const {
    if (type == INVENTORY_ITEM_UNLOCKED) {
        // With `unlocked` false the test is turned round: it holds when the item is not among the
        // new ones.
        return (std::ranges::count(situation.unlockedItems, item) > 0) == unlocked;
    }
    const int number = type == PLAYER_LEVEL_NUMBER   ? situation.playerLevel
                       : type == PUZZLE_LEVEL_NUMBER ? situation.puzzleLevel
                                                     : situation.puzzleLayout;
    // A minimum of 5 alone takes 5 and up, a maximum of 3 alone also takes 0, and equalsNumber 7
    // takes just 7.
    return equalsNumber ? number == equalsNumber : number >= minNumber && (maxNumber == 0 || number <= maxNumber);
}

std::optional<TutorialCondition> readTutorialCondition(JsonView source) {
    const auto type = enumByName<TutorialCondition::Type>(source["conditionType"].text());
    const auto number = [source](std::string_view key) { return source[key].wholeNumber().value_or(0); };
    // The type put in for an unknown one never gets out, since `!type` refuses the condition
    // below.
    TutorialCondition condition{type.value_or(TutorialCondition::PLAYER_LEVEL_NUMBER), number("minNumber"),
        number("maxNumber"), number("equalsNumber"), enumByName<InventoryItemType>(source["itemTypeId"].text()),
        !source["unlocked"].present() || source["unlocked"].truthy()};
    // A number that is missing or not whole reads as 0. With all three at 0 the condition would
    // hold for every number from 0 up.
    const bool isWhole = type == TutorialCondition::INVENTORY_ITEM_UNLOCKED
                             ? condition.item.has_value()
                             : condition.minNumber || condition.maxNumber || condition.equalsNumber;
    if (!type || !isWhole) {
        ErrorFactory::reportError("TutorialCondition", "Unable to parse condition!", writeJson(*source.json()));
        return {};
    }
    return condition;
}
