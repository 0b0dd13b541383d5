#pragma once

#include "model/inventory/InventoryItemType.h"
#include "view/components/UIElement.h"

class GameHudScoreBarBoosterElement;
class GameHudScoreBarProgressElement;
class GameScoreModel;
class GameScoreRewardModel;
class ImageScale3HorizontalEdgeTexture;
struct LevelDefinition;
class UITextField;

// The score, as a bar along the upper edge. Gifts stand where it earns them.
class GameHudProgressBarPanel : public UIElement {
public:
    GameHudProgressBarPanel(const LevelDefinition& level, GameScoreModel& score, GameScoreRewardModel& rewards);

    void reset();
    void levelCompleteHandler();

    void draw() override;

private:
    void score_changedHandler(const GameScoreModel& score);
    void rewards_grantedHandler(InventoryItemType itemType);

    void showRewardName(InventoryItemType itemType, const GameHudScoreBarBoosterElement& marker);
    void placeRewardName(); // below the gift that was opened last

    std::uint32_t _maxScore;
    std::shared_ptr<ImageScale3HorizontalEdgeTexture> _background;
    std::shared_ptr<GameHudScoreBarProgressElement> _bar;
    std::shared_ptr<ImageScale3HorizontalEdgeTexture> _frame;
    std::shared_ptr<UITextField> _rewardName;
    std::vector<std::shared_ptr<GameHudScoreBarBoosterElement>> _markers; // one for each milestone
    std::size_t _openedPrizes = 0;
};
