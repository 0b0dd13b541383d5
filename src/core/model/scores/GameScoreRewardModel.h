#pragma once

#include "config/game/ScoringConfig.h"
#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

class GameScoreModel;
class GameStateModel;
class IRandom;

// Grants an item each time that the score of a running game reaches the level's next milestone.
class GameScoreRewardModel : public Disposable {
public:
    GameScoreRewardModel(
        const ScoringConfig& config, GameScoreModel& score, const GameStateModel& state, IRandom& random);

    // With the item's numbers, unless it needs none.
    Delegate<InventoryItemType, const std::optional<InventoryItemConfig>&> progressRewardGrantedDelegate;

    // In the order of their scores.
    const std::vector<ScoreProgressRewardMileStoneVO>& getScoreProgressRewardMileStones() const {
        return _mileStones;
    }
    void setScoreProgressRewardMileStones(std::vector<ScoreProgressRewardMileStoneVO> mileStones);

    // Starts again from the first milestone.
    void reset() { _nextMileStone = 0; }

private:
    void score_changedHandler(const GameScoreModel& score);
    const ScoreProgressRewardVO& draw(const std::vector<ScoreProgressRewardVO>& rewards);
    std::optional<InventoryItemConfig> defaultConfig(InventoryItemType type) const;

    ScoringConfig _config;
    const GameStateModel& _state;
    IRandom& _random;
    std::vector<ScoreProgressRewardMileStoneVO> _mileStones;
    std::size_t _nextMileStone = 0;
};
