/*
 * Shows a gift that gives way to a prize icon behind a burst of sparkles, and that can fade out
 * instead. A prize is accepted only while the element is neither hidden nor already showing one.
 * Going back to the gift clears both conditions, so one element serves several rounds.
 */
#include "view/game/hud/GameHudScoreBarBoosterElement.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "display/Image.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/factories/IconFactory.h"

GameHudScoreBarBoosterElement::GameHudScoreBarBoosterElement(std::uint32_t score)
    : _score(score), _gift(create<Image>(Assets::game().textures.hud.game_hud_score_bar_prize)) {
    setWidth(_gift->width());
    setHeight(_gift->height());
    setPivotX(width() / 2);
    setPivotY(height() / 2);
    setScale(0.8);
    addChild(_gift);
}

void GameHudScoreBarBoosterElement::showPrize(InventoryItemType itemType) {
    if (_hidden || _prize) {
        return;
    }
    _prize = create<Image>(IconFactory::getInventoryItemIconTexture(itemType, false));
    _prize->setPivotX(_prize->width() / 2);
    _prize->setPivotY(_prize->height() / 2);
    _prize->setPosition(width() / 2, height() / 2);
    _prize->setScale(0.65);
    // The icon stays invisible under the sparkles, which are added after it, until the timer swaps
    // the two pictures 100 ms later.
    _prize->setVisible(false);
    addChild(_prize);
    const auto sparkles = create<SkeletonAnimationWrapper>(Assets::common().animations.sparkles2.armature());
    sparkles->setPosition(width() / 2, height() / 2);
    sparkles->removeFromParentAfterComplete();
    addChild(sparkles);
    sparkles->play();
    _reveal = single<FrameClock>().timers().once(100ms, lifetime(), [this] {
        _gift->setVisible(false);
        _prize->setVisible(true);
    });
}

void GameHudScoreBarBoosterElement::hide() {
    _hidden = true;
    tween(*this, {{ALPHA, 0}}, 0.2);
}

void GameHudScoreBarBoosterElement::reset() {
    // A reveal still pending would run after _prize is cleared and dereference null.
    single<FrameClock>().timers().cancel(_reveal);
    // The fade has to go before alpha is set, or it would carry on towards 0.
    removeTweens(*this);
    setAlpha(1);
    _hidden = false;
    _gift->setVisible(true);
    if (_prize) {
        std::exchange(_prize, nullptr)->removeFromParent();
    }
}
