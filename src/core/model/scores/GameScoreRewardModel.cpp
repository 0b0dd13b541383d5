/*
 * Listens to the score and hands out a drawn item when the next milestone is reached. One index
 * walks through the milestones, so they have to be sorted by score, and setting new ones starts it
 * from 0.
 */
#include "model/scores/GameScoreRewardModel.h"

#include "model/game/GameStateModel.h"
#include "model/scores/GameScoreModel.h"
#include "runtime/Random.h"

GameScoreRewardModel::GameScoreRewardModel(
    const ScoringConfig& config, GameScoreModel& score, const GameStateModel& state, IRandom& random)
    : _config(config), _state(state), _random(random) {
    score.scoreChangedDelegate.addFunction<&GameScoreRewardModel::score_changedHandler>(this);
}

void GameScoreRewardModel::setScoreProgressRewardMileStones(std::vector<ScoreProgressRewardMileStoneVO> mileStones) {
    _mileStones = std::move(mileStones);
    reset();
}

void GameScoreRewardModel::score_changedHandler(const GameScoreModel& score) {
    // The check for the end has to come before the access by index. One change passes one
    // milestone at most: with 100 and 200, a jump to 250 grants the first, and the next change the
    // second.
    if (_state.gameState() != GameStateType::RUNNING || _nextMileStone == _mileStones.size() ||
        score.scorePoints() < _mileStones[_nextMileStone].mileStone) {
        return;
    }
    const auto& own = _mileStones[_nextMileStone].rewards;
    const auto& rewards = own.empty() ? _config.scoreProgressRewards : own;
    // Moves on before the listeners are called. If one of them changes the score, this milestone
    // isn't granted twice, and if one sets new milestones, their start at 0 is kept.
    ++_nextMileStone;
    if (!rewards.empty()) {
        const ScoreProgressRewardVO reward = draw(rewards); // a copy: a listener may set other milestones
        progressRewardGrantedDelegate.call(
            reward.itemType, reward.config ? reward.config : defaultConfig(reward.itemType));
    }
}

// The list must not be empty. The last entry is the fallback when rounding leaves a small rest
// above 0.
const ScoreProgressRewardVO& GameScoreRewardModel::draw(const std::vector<ScoreProgressRewardVO>& rewards) {
    double left = 0;
    for (const ScoreProgressRewardVO& reward : rewards) {
        left += reward.weight;
    }
    left *= _random.next();
    for (const ScoreProgressRewardVO& reward : rewards) {
        left -= reward.weight;
        if (left <= 0) {
            return reward;
        }
    }
    return rewards.back();
}

// The first entry of this type decides, even if it has no numbers itself.
std::optional<InventoryItemConfig> GameScoreRewardModel::defaultConfig(InventoryItemType type) const {
    for (const ScoreProgressRewardVO& reward : _config.scoreProgressRewards) {
        if (reward.itemType == type) {
            return reward.config;
        }
    }
    return {};
}
