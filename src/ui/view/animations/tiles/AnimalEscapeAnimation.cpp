/*
 * Picks one of three animal armatures at random for a wrapper at scale 1 that leaves its parent
 * when it has played.
 */
#include "view/animations/tiles/AnimalEscapeAnimation.h"

#include "assets/Assets.h"
#include "runtime/Random.h"
#include "runtime/Single.h"

namespace {

std::shared_ptr<Armature> anyAnimal() {
    constexpr std::size_t ANIMALS = 3;
    // The names count from 01 to 03, hence the one added.
    const std::size_t number = single<IRandom>().index(ANIMALS) + 1;
    return Assets::game().animations.animalAnimations.getArmatureByName("box_animation0" + std::to_string(number));
}

} // namespace

AnimalEscapeAnimation::AnimalEscapeAnimation() : GameAnimation(anyAnimal(), 1) { removeFromParentAfterComplete(); }
