/*
 * Presents a won treasure in two stages. The constructor sets up the pet, a closed chest and, if
 * there are any coins, their hidden number. Once the popup is shown, the chest plays its opening,
 * and the end of that swaps in the looping chest and lets the number grow.
 */
#include "view/popups/treasureHunt/RewardTreasureHuntPopup.h"

#include "assets/Assets.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/CharacterComponent.h"
#include "view/components/text/NumberComponent.h"
#include "view/sound/SoundController.h"

RewardTreasureHuntPopup::RewardTreasureHuntPopup(const TreasureHuntReward& reward)
    : AbstractTreasureHuntPopup(
          texts().popupCongratsTitle, texts().rewardPopupTopMessage, texts().rewardPopupOkButtonLabel),
      _reward(reward) {
    const auto pet = create<CharacterComponent>(CharacterComponent::resolvePetAnimationName(reward.booster));
    pet->setPosition(middle() - 250, 930);
    pet->playAndLoop();
    _contentContainer->addChild(pet);
    _chest = addChest(reward.animation);
    // Without coins _coins stays null, which chest_openedHandler checks.
    if (reward.coins > 0) {
        _coins = create<NumberComponent>(FontFactory::BLUE_SMALL_FONT, "x");
        _coins->setValue(reward.coins);
        _coins->setSize(300, _coins->height());
        // Half of the width of 300, so the number grows from its middle, right below the chest.
        _coins->setPivotX(150);
        _coins->setPosition(middle() + 250, 960);
        _coins->setScale(0.1);
        _coins->setAlpha(0);
        _contentContainer->addChild(_coins);
    }
}

void RewardTreasureHuntPopup::onShowComplete() {
    AbstractTreasureHuntPopup::onShowComplete();
    SoundController::playSound(Assets::common().sounds.giftAccepted);
    // Started only now, so that the opening isn't played before the popup is in view.
    _chest->play(1, Callback<>::to<&RewardTreasureHuntPopup::chest_openedHandler>(this));
}

std::shared_ptr<SkeletonAnimationWrapper> RewardTreasureHuntPopup::addChest(const std::string& animation) {
    auto chest = create<SkeletonAnimationWrapper>(Assets::common().animations.chest_treasure.armature(),
        SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR, animation);
    chest->enableContinuesMode(true);
    chest->setPosition(middle() + 250, 700);
    _contentContainer->addChild(chest);
    return chest;
}

void RewardTreasureHuntPopup::chest_openedHandler() {
    // The old chest has to go before _chest is overwritten, or both would stand in the same place.
    // The new animation's name is derived: "gold" would become "gold_loop".
    _chest->removeFromParent();
    _chest = addChest(_reward.animation + "_loop");
    _chest->play(0);
    if (_coins) {
        tween(*_coins, {{SCALE, 1.9}, {ALPHA, 1}}, 0.6, {.curve = "easeOutBack"});
    }
}
