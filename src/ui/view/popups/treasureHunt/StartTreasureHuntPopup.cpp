/*
 * Shows the three treasures of a running hunt with the time left, and starts the game from its
 * button. The constructor lays everything out and subscribes to the hunt, whose changes can then
 * close the popup. Each treasure is a small group of pet, chest and level tag built by
 * addTreasure.
 */
#include "view/popups/treasureHunt/StartTreasureHuntPopup.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/treasureHunt/TreasureHuntModel.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/CharacterComponent.h"
#include "view/components/TimeLeftView.h"
#include "view/components/text/UITextField.h"

StartTreasureHuntPopup::StartTreasureHuntPopup(TreasureHuntModel& hunt, const Callback<>& play)
    : AbstractTreasureHuntPopup(
          texts().popupDefaultTitle, texts().startPopupTopMessage, texts().startPopupOkButtonLabel),
      _hunt(hunt) {
    // The outer treasures stand this far to each side of the middle one and 150 lower.
    constexpr double DISTANCE = 345;
    const auto& rewards = hunt.getAllRewards();
    addTreasure(rewards[1], {middle(), 690}); // behind the others
    addTreasure(rewards[0], {middle() - DISTANCE, 840});
    addTreasure(rewards[2], {middle() + DISTANCE, 840});

    const auto timeLeft = create<TimeLeftView>(
        hunt.phaseEnd(), TimeLeftView::Options{.clockScale = 0.6, .textScale = 1, .units = 3, .centered = true});
    timeLeft->setRect({150, 1105, _contentContainer->width() - 300, 110});
    _contentContainer->addChild(timeLeft);
    // play is captured as a copy, because the constructor's reference may be gone when the button
    // is tapped. The popup asks to close before the game starts.
    setOkHandler({lifetime(), [this, play] {
                      sendCloseSignal();
                      play();
                  }});
    hunt.changedDelegate.addFunction<&StartTreasureHuntPopup::hunt_changedHandler>(this);
}

void StartTreasureHuntPopup::addTreasure(const TreasureHuntReward& reward, Point place) {
    // The parts are placed relative to this group and scaled with it, so the pet ends up at 0.8 *
    // 0.85 = 0.68. They are added from back to front: pet, chest, tag, text.
    const auto treasure = create<UIElement>();
    treasure->setScale(0.85);
    treasure->setPosition(place.x, place.y);
    _contentContainer->addChild(treasure);

    const auto pet = create<CharacterComponent>(CharacterComponent::resolvePetAnimationName(reward.booster));
    pet->setScale(0.8);
    pet->setY(-20);
    pet->playAndLoop();
    treasure->addChild(pet);

    const auto chest = create<SkeletonAnimationWrapper>(Assets::common().animations.chest.armature(),
        SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR * 1.1, "animation_open");
    chest->enableContinuesMode(true);
    chest->setY(70);
    treasure->addChild(chest);
    // Only the chest of an earned treasure plays its opening; the others are left unstarted.
    if (reward.earned) {
        chest->play();
    }

    const auto tag = create<Image>(Assets::common().textures.gui.treasure_banner.get());
    tag->setScale(1.5);
    tag->setPosition(-tag->width() / 2, 190);
    treasure->addChild(tag);
    const auto level = create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT, .sizeMultiplier = 0.8, .color = 0xFFFFFF, .autoScale = true});
    // The box runs from -105 to 105, so the text is centred on the group, 6 below the upper edge
    // of the tag.
    level->setRect({-105, 196, 210, 62});
    // Levels count from 0 in the model and from 1 for the player: 9 is shown as 10.
    level->setText(texts().getStartPopupLevelTag(static_cast<std::uint32_t>(reward.level + 1)));
    treasure->addChild(level);
}

void StartTreasureHuntPopup::hunt_changedHandler() {
    // Any status but a hunt in progress closes the popup; other changes leave it as it is.
    if (_hunt.status() != TreasureHuntStatus::HUNTING_IN_PROGRESS) {
        sendCloseSignal();
    }
}
