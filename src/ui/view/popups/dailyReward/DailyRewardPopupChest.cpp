/*
 * Plays a chest animation inside a button and lets a prize icon grow out of it. The chest and the
 * icon are children of one content element of fixed size, so scaling that element scales both. A
 * won prize stays on view, while another one vanishes again after a short look.
 */
#include "view/popups/dailyReward/DailyRewardPopupChest.h"

#include "assets/Assets.h"
#include "model/inventory/RewardVO.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/icons/CurrencyIcon.h"
#include "view/components/icons/InventoryItemIcon.h"
#include "view/sound/SoundController.h"

namespace {

std::shared_ptr<SkeletonAnimationWrapper> createChest(const std::string& animation) {
    constexpr double SCALE = 1.55;
    auto chest = create<SkeletonAnimationWrapper>(Assets::common().animations.chest.armature(),
        SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR * SCALE, animation);
    chest->enableContinuesMode(true);
    chest->setPosition(DailyRewardPopupChest::SIZE / 2, DailyRewardPopupChest::SIZE / 2 + 20);
    return chest;
}

std::shared_ptr<UIElement> createContent() {
    auto content = create<UIElement>();
    content->setSize(DailyRewardPopupChest::SIZE, DailyRewardPopupChest::SIZE);
    return content;
}

std::shared_ptr<UIElement> createPrizeIcon(const RewardVO& reward) {
    if (reward.item) {
        return create<InventoryItemIcon>(*reward.item, reward.amount);
    }
    return create<CurrencyIcon>(reward.amount, CurrencyIcon::BIG_TYPE);
}

} // namespace

DailyRewardPopupChest::DailyRewardPopupChest() : DailyRewardPopupChest(createContent()) {}

// The content is made before this constructor runs because the base class and _content need the
// same element. The base is initialised first, so the pointer is copied for it and moved
// afterwards.
DailyRewardPopupChest::DailyRewardPopupChest(std::shared_ptr<UIElement> content)
    : Button(content), _content(std::move(content)), _chest(createChest("animation_open")) {
    _content->addChild(_chest);
    _chest->setTouchable(true);
}

void DailyRewardPopupChest::openWithPrize(const RewardVO& reward, bool win) {
    // The closed chest was built with the animation that stays open. This one needs the animation
    // that closes again, so a new chest takes its place.
    if (!win) {
        _chest->removeFromParent();
        _chest = createChest("animation_openClose");
        _content->addChild(_chest);
    }
    _chest->play();

    const auto icon = createPrizeIcon(reward);
    // With the pivot in its middle the icon grows from there, not from its corner.
    icon->setPivotX(icon->width() / 2);
    icon->setPivotY(icon->height() / 2);
    icon->setPosition(SIZE / 2, SIZE / 2 - (win ? 105 : 95));
    icon->setScale(0);
    icon->setTouchable(false);
    _content->addChild(icon);
    if (win) {
        SoundController::playSound(Assets::common().sounds.giftAccepted);
        tween(*icon, {{SCALE, 1.25}}, 0.35, {.delay = 0.45, .curve = Curve("easeOutBack").overshoot(6)});
        return;
    }
    // Runs once the icon has grown. It refers to the icon without owning it, which is why the
    // callback is bound to the icon's lifetime.
    const auto vanish = [&icon = *icon] {
        tween(icon, {{SCALE, 0}, {ALPHA, 0}}, 0.25, {.delay = 1.35, .curve = "easeInQuad"});
    };
    tween(*icon, {{SCALE, 1}}, 0.25, {.delay = 0.35, .onDone = Callback<>(icon->lifetime(), vanish)});
}

// The content keeps this scale. A prize shown in it later grows to 1 within the content, thus to
// 0.8 on the popup.
void DailyRewardPopupChest::setNotWonState() {
    constexpr double NOT_WON_SCALE = 0.8; // around its middle, where the button holds it
    tween(*_content, {{SCALE, NOT_WON_SCALE}}, 0.25);
}
