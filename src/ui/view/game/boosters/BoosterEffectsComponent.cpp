/*
 * Plays a whirl each time the model reports a reshuffle. A whirl takes itself off when complete,
 * so the children are the whirls still playing, and draw() puts them all 400 above the board's
 * middle.
 */
#include "view/game/boosters/BoosterEffectsComponent.h"

#include "assets/Assets.h"
#include "model/game/GameModel.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/game/GameField.h"

BoosterEffectsComponent::BoosterEffectsComponent(GameModel& gameModel) {
    setTouchable(false);
    gameModel.reshuffledDelegate.addFunction<&BoosterEffectsComponent::gameModel_reshuffledHandler>(this);
}

void BoosterEffectsComponent::draw() {
    constexpr double ABOVE_MIDDLE = 400;
    UIElement::draw();
    for (const auto& whirl : children()) {
        whirl->setPosition(GameField::middle().x, GameField::middle().y - ABOVE_MIDDLE);
    }
}

void BoosterEffectsComponent::gameModel_reshuffledHandler() {
    const auto whirl = create<SkeletonAnimationWrapper>(Assets::game().animations.reshuffle.armature());
    whirl->setScale(1.4);
    whirl->removeFromParentAfterComplete();
    addChild(whirl);
    // Places the new whirl before it starts, without waiting for the next regular draw.
    draw();
    whirl->play();
}
