/*
 * Stacks two goal lines, the score for the first star above the goal of the level itself. The
 * constructor judges both against the result of the game, or leaves them neutral when there is
 * none. On each draw the lines take over the width of the list.
 */
#include "view/popups/level/PopupGoalsList.h"

#include "assets/Assets.h"
#include "model/game/GameEndModel.h"
#include "model/levels/LevelModel.h"
#include "model/scores/GameScoreModel.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/layouts/VerticalLayout.h"
#include "view/popups/level/PopupGoalLine.h"

PopupGoalsList::PopupGoalsList(const LevelModel& level, const GameEndModel* result) {
    const std::uint32_t firstStar = level.starsPoints().firstStarScore;
    // The check runs only when there is a result, and at once, so the pointer is not needed after
    // construction.
    const auto ended = [result](auto passed) { return result ? std::optional<bool>(passed(*result)) : std::nullopt; };
    // Reaching the score exactly is enough: for 1000 points, 1000 passes and 999 fails.
    addChild(create<PopupGoalLine>(Assets::common().textures.gui.goal_score_points_small_icon,
        TextFactory::getStarScoreText(firstStar, true),
        ended([firstStar](const GameEndModel& end) { return end.score().scorePoints() >= firstStar; })));
    addChild(create<PopupGoalLine>(IconFactory::getGoalIconTexture(level.goal().goalType),
        TextFactory::getGoalText(level.goal().goalType, level.goal().value),
        ended([](const GameEndModel& end) { return end.goal().isObjectiveComplete(); })));
    setLayout(std::make_unique<VerticalLayout>(20));
}

void PopupGoalsList::draw() {
    for (const auto& line : children()) {
        // The cast relies on the constructor adding nothing but PopupGoalLine.
        static_cast<UIElement&>(*line).setSize(width(), line->height());
    }
    UIElement::draw();
}
