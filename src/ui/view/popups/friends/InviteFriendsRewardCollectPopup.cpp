/*
 * Shows the reward earned by inviting friends and grants it when the player leaves. The first
 * opening copies the reward from the model and builds the view from the copy, so what is shown is
 * also what is granted. getPrize() gives it to the inventory, marks it as collected in the model
 * if that worked, and closes the popup.
 */
#include "view/popups/friends/InviteFriendsRewardCollectPopup.h"

#include "actions/AbstractAction.h"
#include "assets/Assets.h"
#include "model/friends/FriendsRewardModel.h"
#include "model/inventory/InventoryModel.h"
#include "model/inventory/itemTexts.h"
#include "runtime/Numbers.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/icons/AbstractGameIcon.h"
#include "view/popups/friends/PopupInviteFriendsAvatarsRewardComponent.h"

namespace {

const InviteFriendsRewardCollectPopupStrings& rewardTexts() {
    return Assets::strings().common.popups.inviteFriendsRewardCollectPopup;
}

} // namespace

InviteFriendsRewardCollectPopup::InviteFriendsRewardCollectPopup(
    FriendsRewardModel& rewards, InventoryModel& inventory)
    : AbstractStylePopup(AbstractStylePopupType::SMALL), _rewards(rewards), _inventory(inventory) {
    setTitle(rewardTexts().title);
    addBackgroundLine(false, 420, 1.9);
    addOkButton(ButtonStyle::GREEN_BIG_BUTTON, rewardTexts().button);
}

void InviteFriendsRewardCollectPopup::open(Callback<> onShown) {
    // A second opening must not come in here, or the description, chain and icon would be added
    // once more.
    if (!_reward) {
        _reward = _rewards.rewardItem;
        showReward();
    }
    AbstractStylePopup::open(std::move(onShown));
}

void InviteFriendsRewardCollectPopup::showReward() {
    const double width = _contentContainer->width();
    const auto description = addDescriptionField({.height = 90, .sizeMultiplier = 0.9});
    description->setY(165);
    // A reward without an item is worded as coins.
    description->setText(rewardTexts().getDescription(
        _reward->item ? typeName(*_reward->item) : std::string(Assets::strings().common.coins)));

    // The chain leaves out its last place, because the reward gets an icon of its own further
    // down.
    const auto chain = create<PopupInviteFriendsAvatarsRewardComponent>(_rewards, false);
    chain->setPosition(half(width - chain->width()), 280);
    _contentContainer->addChild(chain);
    for (const auto& element : chain->elements()) {
        _elementsAnimator.addElement(element, 0.5);
    }

    if (const auto icon = IconFactory::getRewardIcon(*_reward, true)) {
        // 625 is the middle of the icon: one 200 high starts at 625 - 100 = 525.
        icon->setPosition(half(width - icon->width()), 625 - half(icon->height()));
        _contentContainer->addChild(icon);
        _elementsAnimator.addElement(icon);
    }
}

// What can't be stored goes on waiting.
void InviteFriendsRewardCollectPopup::getPrize() {
    // Both buttons lead here and the grant may end later, so touches are shut off to keep a second
    // tap from granting the reward twice.
    _contentContainer->setTouchable(false);
    _inventory.grant(_reward->grant(), "inviteFriendReward")
        ->triggerOnComplete(lifetime(), [this](const AbstractAction& storing) {
            if (storing.success()) {
                _rewards.collect();
            }
            // Stands outside the condition: after a failure the player would otherwise be left in
            // a popup that takes no touches.
            sendCloseSignal();
        });
}
