/*
 * Builds the wording for goals, limits, scores and item requests: each lookup picks an entry of
 * the shared strings in Assets by type and lets it put in the number. The methods keep no state,
 * so they can be called in any order once the strings can be had from Assets. A type that no case
 * handles falls out of its switch and gives an empty string.
 */
#include "view/components/factories/TextFactory.h"

#include "assets/Assets.h"
#include "model/inventory/itemTexts.h"
#include "runtime/Numbers.h"

#include <cmath>

std::shared_ptr<UITextField> TextFactory::createField(const UITextFont& font, std::uint32_t color) {
    return create<UITextField>(font, 1, color);
}

// The same points read either as something to reach or as something reached, depending on asGoal.
std::string TextFactory::getStarScoreText(std::uint32_t points, bool asGoal) {
    const auto& goals = Assets::strings().common.goals;
    return asGoal ? goals.getPointsGoal(points) : goals.getPointsScore(points);
}

std::string TextFactory::getConstraintText(LevelConstraintType type, std::uint32_t value) {
    const auto& constraints = Assets::strings().common.constraints;
    switch (type) {
    case LevelConstraintType::MOVES:
        return value > 0 ? constraints.getMovesDescription(value) : std::string(constraints.movesName);
    case LevelConstraintType::TIME:
        return value > 0 ? constraints.getTimeDescription(value) : std::string(constraints.timeName);
    case LevelConstraintType::NONE:
        break;
    }
    // NONE gets here by its break, so a level without a limit has blank text.
    return {};
}

std::string TextFactory::getConstraintOutText(LevelConstraintType type) {
    const auto& constraints = Assets::strings().common.constraints;
    switch (type) {
    case LevelConstraintType::MOVES:
        return constraints.movesOut;
    case LevelConstraintType::TIME:
        return constraints.timeOut;
    case LevelConstraintType::NONE:
        break;
    }
    return {};
}

std::string TextFactory::getGoalText(LevelGoalType type, std::uint32_t count) {
    const auto& goals = Assets::strings().common.goals;
    switch (type) {
    case LevelGoalType::MATCH_TILES:
        return goals.getMatchTiles(count);
    case LevelGoalType::MATCH_GOAL_TILES:
        return goals.getMatchGoalTiles(count);
    case LevelGoalType::UNCOVER_IMAGES:
        return goals.getUncoverImages(count);
    case LevelGoalType::SOLVE_ALL_LAYOUTS:
        return goals.getSolveAllLayouts(count);
    }
    return {};
}

// Takes the same types as getGoalText but a separate set of strings, so a new goal type needs a
// case in both.
std::string TextFactory::getGoalTextBanner(LevelGoalType type, std::uint32_t count) {
    const auto& goals = Assets::strings().common.goals;
    switch (type) {
    case LevelGoalType::MATCH_TILES:
        return goals.getMatchTilesBanner(count);
    case LevelGoalType::MATCH_GOAL_TILES:
        return goals.getMatchGoalTilesBanner(count);
    case LevelGoalType::UNCOVER_IMAGES:
        return goals.getUncoverImagesBanner(count);
    case LevelGoalType::SOLVE_ALL_LAYOUTS:
        return goals.getSolveAllLayoutsBanner(count);
    }
    return {};
}

std::string TextFactory::getInventoryItemFriendSelectorDescriptionText(InventoryItemType type, bool send) {
    const auto& texts = Assets::strings().common.popups.sendOrAskInventoryItemPopup;
    // Lives have whole sentences of their own. Other items are put by name, article included, into
    // a common sentence.
    if (type == InventoryItemType::ENERGY) {
        return send ? texts.sendEnergyItemDescription : texts.askEnergyItemDescription;
    }
    const std::string item = typeNameWithArticle(type);
    return send ? texts.getSendInventoryItemDescription(item) : texts.getAskInventoryItemDescription(item);
}

// Counts in steps, rounds to the nearest whole one and scales back. With total 8, part 3 and step
// 5, 37.5 percent is 7.5 steps, which rounds up to 8 and gives 40. A part above the total gives
// more than 100, and the step must not be 0.
std::uint32_t TextFactory::getRoundedPercentage(std::uint32_t total, std::uint32_t part, std::uint32_t step) {
    // Nothing out of nothing counts as 0 percent, which also keeps the division below from a zero
    // divisor.
    if (total == 0) {
        return 0;
    }
    // 100.0 turns the sum into floating point before it multiplies, so a large part cannot
    // overflow and fractions last until floor.
    return toUint32(std::floor(part * 100.0 / total / step + 0.5) * step);
}
