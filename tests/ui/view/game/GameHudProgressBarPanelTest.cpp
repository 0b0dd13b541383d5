/*
 * Scores exactly the 50 points of the one milestone, so that the panel names the prize set for it,
 * and then looks for that name as the single text field on the panel. The game is set running
 * before the points come in, and the panel is resized afterwards, as when the screen turns.
 */
#include "view/game/hud/GameHudProgressBarPanel.h"
#include "model/game/GameStateModel.h"
#include "model/levels/LevelDefinition.h"
#include "model/scores/GameScoreModel.h"
#include "model/scores/GameScoreRewardModel.h"
#include "runtime/Random.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "ui/loadAssets.h"
#include "view/components/text/UITextField.h"

#include <gtest/gtest.h>

namespace {

TEST(GameHudProgressBarPanel, NamesAPrizeBelowItsGiftAlsoWhenTheScreenTurns) {
    const RecordedLog log;
    const Player player;
    loadAssets({&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::game()});
    GameStateModel state;
    GameScoreModel score({});
    GameScoreRewardModel rewards({}, score, state, single<IRandom>());
    rewards.setScoreProgressRewardMileStones({{50, {{.itemType = InventoryItemType::MAGNET_POWER_UP, .weight = 1}}}});
    const auto panel = create<GameHudProgressBarPanel>(LevelDefinition(), score, rewards);
    panel->setSize(2731, panel->height());
    state.setGameState(GameStateType::RUNNING);
    score.setScorePoints(50);
    for (const double width : {2731, 1536}) {
        // The name's x stays 640 units short of the width: 2091 at 2731 and 896 at 1536.
        panel->setSize(width, panel->height());
        std::vector<UITextField*> names;
        findIn(*panel, names);
        ASSERT_EQ(names.size(), 1u);
        EXPECT_EQ(names.front()->x(), width - 640) << "as near as the goal's disc allows";
    }
}

} // namespace
