#pragma once

#include "model/inventory/InventoryItemType.h"
#include "model/levels/LevelConstraintType.h"
#include "model/levels/LevelGoalType.h"
#include "view/components/text/UITextField.h"

// The colours of the game's texts, and what it says of goals, limits and scores.
class TextFactory {
public:
    static constexpr std::uint32_t WHITE_COLOR = 0xFFFFFF;
    static constexpr std::uint32_t BLUE_COLOR = 0x23779B;
    static constexpr std::uint32_t BLUE_DARK_COLOR = 0x095682;
    static constexpr std::uint32_t BROWN_COLOR = 0xAC7139;
    static constexpr std::uint32_t BROWN_DARK_COLOR = 0x6E4319;
    static constexpr std::uint32_t GREEN_DARK_COLOR = 0x526A12;
    static constexpr std::uint32_t RED_COLOR = 0xD04145;
    static constexpr std::uint32_t PURPLE_COLOR = 0xA31057;

    static std::shared_ptr<UITextField> createField(const UITextFont& font, std::uint32_t color = BROWN_DARK_COLOR);

    static std::string getStarScoreText(std::uint32_t points, bool asGoal = false);
    // The limit's name when there is no value; nothing where there is no limit.
    static std::string getConstraintText(LevelConstraintType type, std::uint32_t value = 0);
    static std::string getConstraintOutText(LevelConstraintType type);
    static std::string getGoalText(LevelGoalType type, std::uint32_t count);
    static std::string getGoalTextBanner(LevelGoalType type, std::uint32_t count);

    // For sending an item to friends, or asking them for it.
    static std::string getInventoryItemFriendSelectorDescriptionText(InventoryItemType type, bool send);

    // The part in percent, to the nearest multiple of the step.
    static std::uint32_t getRoundedPercentage(std::uint32_t total, std::uint32_t part, std::uint32_t step = 1);
};
