#pragma once

#include "model/inventory/InventoryItemType.h"
#include "runtime/Callback.h"
#include "view/components/UIElement.h"

class SkeletonAnimationWrapper;

// The rabbit, in one of its moods. Its position is that of the ground between its feet.
class CharacterComponent : public UIElement {
public:
    enum Mood {
        SAD,
        SHOW,
        SHOW02,
        STAND,
        GRIN,
        WARN,
        LOADING,
        WORRY,
        FACEPALM,
        WIN,
        PET_HAMMER,
        PET_FREEZE,
        PET_RESHUFFLE,
        PET_MAGICWAND,
        PET_SODA,
        PET_HIGHLIGHT,
        HAPPY = SHOW,
        NEUTRAL = STAND,
    };

    explicit CharacterComponent(Mood mood, bool mirrored = false);

    // The mood that shows a booster or power-up in use.
    static Mood resolvePetAnimationName(InventoryItemType type);

    // So many times, or without end if it is 0. Then it stays as it is.
    void playAndStay(int count = 1, Callback<> onDone = {});
    void playAndLoop() { playAndStay(0); }
    // Back to the beginning.
    void stop();

private:
    std::shared_ptr<SkeletonAnimationWrapper> _animation;
};

// The figures of the character's animations.
template <>
inline constexpr auto enumNames<CharacterComponent::Mood> = std::to_array<std::string_view>(
    {"sad", "show", "show02", "stand", "grin", "warn", "loading", "worry", "facepalm", "win", "pet_hammer",
        "pet_freeze", "pet_reshuffle", "pet_magicwand", "pet_soda", "pet_highlight"});
