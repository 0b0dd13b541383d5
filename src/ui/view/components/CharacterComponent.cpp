/*
 * Wraps one skeleton animation, chosen by mood when the component is built, and passes playing and
 * stopping on to it; another mood needs another component.
 */
#include "view/components/CharacterComponent.h"

#include "assets/Assets.h"
#include "util/ErrorFactory.h"
#include "view/animations/SkeletonAnimationWrapper.h"

// The armature is found by the mood's name in enumNames, which must keep the order of the enum.
// HAPPY and NEUTRAL share the values of other moods and so need no names of their own.
CharacterComponent::CharacterComponent(Mood mood, bool mirrored)
    : _animation(
          create<SkeletonAnimationWrapper>(Assets::common().animations.character.getArmatureByName(toString(mood)))) {
    _animation->enableContinuesMode(true);
    _animation->setScaleX(mirrored ? -1 : 1);
    setTouchable(false);
    addChild(_animation);
}

CharacterComponent::Mood CharacterComponent::resolvePetAnimationName(InventoryItemType type) {
    switch (type) {
    case InventoryItemType::HIGHLIGHT_POWER_UP:
        return PET_HIGHLIGHT;
    case InventoryItemType::TILES_SIMPLIFIER_POWER_UP:
        return PET_SODA;
    case InventoryItemType::CONSTRAINT_FREEZE_BOOSTER:
        return PET_FREEZE;
    case InventoryItemType::AUTO_SOLVE_BOOSTER:
        return PET_HAMMER;
    case InventoryItemType::RESHUFFLE_BOOSTER:
        return PET_RESHUFFLE;
    case InventoryItemType::SAME_TYPE_SOLVER_BOOSTER:
        return PET_MAGICWAND;
    // An item without an animation of its own is reported, but the caller still gets a mood it can
    // build a character with.
    default:
        ErrorFactory::reportError("CharacterComponent", "There's no proper animation for the typeId:", type);
        return SHOW;
    }
}

void CharacterComponent::playAndStay(int count, Callback<> onDone) { _animation->play(count, std::move(onDone)); }

void CharacterComponent::stop() { _animation->stop(); }
