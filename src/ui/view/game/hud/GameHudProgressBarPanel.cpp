#include "view/game/hud/GameHudProgressBarPanel.h"

#include "assets/Assets.h"
#include "model/inventory/itemTexts.h"
#include "model/levels/LevelDefinition.h"
#include "model/scores/GameScoreModel.h"
#include "model/scores/GameScoreRewardModel.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageScale3HorizontalEdgeTexture.h"
#include "view/game/hud/GameHudScoreBarBoosterElement.h"
#include "view/game/hud/GameHudScoreBarProgressElement.h"

#include <algorithm>

namespace {

constexpr double SIDE_PADDING = 270; // the limit stands at the left, the goal at the right

// The bar goes on a little behind the last gift.
std::uint32_t maxScoreOf(const LevelDefinition& level, const GameScoreRewardModel& rewards) {
    const auto& mileStones = rewards.getScoreProgressRewardMileStones();
    const std::uint32_t last = mileStones.empty() ? level.starsPoints.thirdStarScore : mileStones.back().mileStone;
    return std::max<std::uint32_t>(1, static_cast<std::uint32_t>(1.15 * last));
}

} // namespace

GameHudProgressBarPanel::GameHudProgressBarPanel(
    const LevelDefinition& level, GameScoreModel& score, GameScoreRewardModel& rewards)
    : _maxScore(maxScoreOf(level, rewards)),
      _background(create<ImageScale3HorizontalEdgeTexture>(Assets::game().textures.hud.game_hud_header)),
      _bar(create<GameHudScoreBarProgressElement>(_maxScore)),
      _frame(create<ImageScale3HorizontalEdgeTexture>(Assets::game().textures.hud.game_hud_header_mask)),
      _rewardName(create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT_BORDERED,
          .sizeMultiplier = 0.75,
          .color = TextFactory::WHITE_COLOR,
          .autoScale = true,
          .vAlign = VerticalAlign::TOP})) {
    setTouchable(false);
    setHeight(192);
    addChild(_background);
    _bar->setPosition(SIDE_PADDING, 0);
    addChild(_bar);
    addChild(_frame);
    _rewardName->setSize(600, 180);
    _rewardName->setPivotX(300);
    _rewardName->setPivotY(90);
    _rewardName->setVisible(false);
    addChild(_rewardName);
    for (const auto& mileStone : rewards.getScoreProgressRewardMileStones()) {
        _markers.push_back(create<GameHudScoreBarBoosterElement>(mileStone.mileStone));
        addChild(_markers.back());
    }
    score.scoreChangedDelegate.addFunction<&GameHudProgressBarPanel::score_changedHandler>(this);
    rewards.progressRewardGrantedDelegate.addFunction<&GameHudProgressBarPanel::rewards_grantedHandler>(this);
    _bar->setScore(score.scorePoints(), false);
}

void GameHudProgressBarPanel::reset() {
    _openedPrizes = 0;
    for (const auto& marker : _markers) {
        marker->reset();
    }
}

void GameHudProgressBarPanel::levelCompleteHandler() {
    for (const auto& marker : _markers) {
        if (!marker->hasPrize()) {
            marker->hide();
        }
    }
}

void GameHudProgressBarPanel::draw() {
    UIElement::draw();
    _background->setSize(width(), height());
    _frame->setSize(width(), height());
    _bar->setSize(width() - 2 * SIDE_PADDING, _bar->height());
    for (const auto& marker : _markers) {
        marker->setPosition(SIDE_PADDING + 3 + _bar->width() * marker->score() / _maxScore, 50);
    }
    placeRewardName();
}

void GameHudProgressBarPanel::score_changedHandler(const GameScoreModel& score) {
    _bar->setScore(score.scorePoints(), true);
}

void GameHudProgressBarPanel::rewards_grantedHandler(InventoryItemType itemType) {
    if (_openedPrizes == _markers.size()) {
        return;
    }
    const auto& marker = _markers[_openedPrizes++];
    marker->showPrize(itemType);
    showRewardName(itemType, *marker);
}

// The next prize may come while the name of the last one is still there, and takes its place.
void GameHudProgressBarPanel::showRewardName(
    InventoryItemType itemType, const GameHudScoreBarBoosterElement& marker) {
    const double hiddenY = marker.y() + 220;
    removeTweens(*_rewardName);
    _rewardName->setText(typeName(itemType));
    _rewardName->setY(hiddenY);
    placeRewardName();
    _rewardName->setAlpha(0);
    _rewardName->setVisible(true);
    tween(*_rewardName, {{ALPHA, 1}, {Y, marker.y() + 270}}, 0.2);
    tween(*_rewardName, {{ALPHA, 0}, {Y, hiddenY}}, 0.25,
        {.delay = 1.5, .curve = "easeInQuad", .onDone = {lifetime(), [this] { _rewardName->setVisible(false); }}});
}

void GameHudProgressBarPanel::placeRewardName() {
    constexpr double SIDE_ROOM = 640; // beside the corners' discs
    if (_openedPrizes > 0) {
        const double x = _markers[_openedPrizes - 1]->x();
        _rewardName->setX(std::clamp(x, SIDE_ROOM, std::max(SIDE_ROOM, width() - SIDE_ROOM)));
    }
}
