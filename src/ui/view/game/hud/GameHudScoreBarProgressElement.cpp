/*
 * Turns a score into the width of a fill, and moves the bubbles and the glow at its tip along with
 * it. Score changes and new layouts both go through setScore(), which either tweens the width or
 * sets it at once. Both ways end in setFillWidth(), the one place where the parts are positioned.
 */
#include "view/game/hud/GameHudScoreBarProgressElement.h"

#include "assets/Assets.h"
#include "runtime/Numbers.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/images/ImageScale3.h"

#include <algorithm>
#include <numbers>

namespace {

constexpr double MIN_FILL_WIDTH = 65;

constexpr auto FILL_WIDTH =
    tweenProperty<&GameHudScoreBarProgressElement::fillWidth, &GameHudScoreBarProgressElement::setFillWidth>;

} // namespace

GameHudScoreBarProgressElement::GameHudScoreBarProgressElement(std::uint32_t maxScore)
    : _maxScore(maxScore), _fill(create<ImageScale3>(Assets::game().textures.hud.game_hud_score_bar_fill, 32, 2)),
      _bubbles(create<SkeletonAnimationWrapper>(Assets::game().animations.boostBarBubbles.armature())),
      _progressEffect(create<SkeletonAnimationWrapper>(Assets::common().animations.comboBarVFX.armature())) {
    setHeight(110);
    addChild(_fill);
    _bubbles->setY(40);
    _bubbles->play(0);
    addChild(_bubbles);
    _progressEffect->enableContinuesMode();
    _progressEffect->setRotation(std::numbers::pi / 2);
    _progressEffect->setY(half(height()) - 2);
    addChild(_progressEffect);
}

void GameHudScoreBarProgressElement::setScore(double score, bool animated) {
    _score = std::min<double>(score, _maxScore);
    // A maximum of 0 counts as full, which also avoids a division by zero.
    const double part = _maxScore > 0 ? _score / _maxScore : 1;
    // The score is spread over what lies beyond the minimum, so at a width of 465 half the maximum
    // gives 65 + 0.5 * 400 = 265.
    const double fillWidth = toInt32(MIN_FILL_WIDTH + part * (width() - MIN_FILL_WIDTH));
    if (animated) {
        tween(*this, {{FILL_WIDTH, fillWidth}}, 0.2);
        _progressEffect->play();
    } else {
        // A tween still running would overwrite the width set here.
        removeTweens(*this, {FILL_WIDTH});
        setFillWidth(fillWidth);
    }
}

void GameHudScoreBarProgressElement::setFillWidth(double width) {
    constexpr double BUBBLES_THRESHOLD = 185;
    _fillWidth = width;
    _fill->setWidth(width);
    _fill->draw();
    _fill->setVisible(width > MIN_FILL_WIDTH); // without points its end would stick out beside the limit
    _progressEffect->setX(width + MIN_FILL_WIDTH);
    _bubbles->setX(width - 35);
    _bubbles->setVisible(width > BUBBLES_THRESHOLD);
}

void GameHudScoreBarProgressElement::draw() {
    UIElement::draw();
    // The fill depends on width(), so a new layout recomputes it from the stored score, without
    // animation.
    setScore(_score, false);
}
