#include "view/ComponentsFactory.h"

#include "assets/Assets.h"
#include "model/ApplicationModel.h"
#include "service/ApplicationService.h"
#include "view/actions/BuyCurrencyAction.h"
#include "view/components/buttons/QuestsButton.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/AnimationAndTextPopup.h"
#include "view/popups/quests/QuestsPopup.h"

std::shared_ptr<AbstractAction> ComponentsFactory::performBuyCurrencyAction(std::uint32_t price) {
    return performAction<BuyCurrencyAction>(_model.currency, _model.services.network, *this, price);
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getBillingServiceNotSupportedPopup() {
    const auto& texts = Assets::strings().common.popups.billingServiceNotSupportedPopup;
    return create<AnimationAndTextPopup>(AnimationAndTextPopup::Content{
        .type = AbstractStylePopupType::BIG,
        .withCloseButton = true,
        .title = texts.title,
        .description = texts.description,
        .animation = &Assets::common().animations.character,
        .armatureName = "facepalm",
    });
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getStorePopup() {
    return create<AlertPopup>(AlertPopup::STORE_CONNECTION_ERROR); // until there is a store
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getInsufficientCurrencyPopup(
    std::uint32_t, const Callback<Sender>&) {
    return getStorePopup();
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getBuyInventoryItemPopup(
    std::shared_ptr<IInventoryItemModel>, const Callback<>&) {
    return getStorePopup();
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getRefillEnergyPopup() { return getStorePopup(); }

std::shared_ptr<UIElement> ComponentsFactory::getLeaderBoardComponent(const LevelModel&) { return nullptr; }

std::shared_ptr<AbstractAction> ComponentsFactory::getShowGraphDialogAction(
    const std::string&, const std::string&, const std::string&) {
    return nullptr;
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getInviteFriendsPopup() {
    return create<AlertPopup>(AlertPopup::NO_INTERNET); // until there are friends
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getMessagesPopup() { return getInviteFriendsPopup(); }

std::shared_ptr<Button> ComponentsFactory::getQuestsButton() {
    return _model.quests.ready() ? create<QuestsButton>(_model.quests) : nullptr;
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getQuestsPopup(
    IGameStartController& gameStart, ITutorialsController& tutorials) {
    return create<QuestsPopup>(_model.quests, gameStart, tutorials, *this);
}

std::shared_ptr<AbstractPopup> ComponentsFactory::getSendInventoryItemCompactPopup(InventoryItemType) {
    return getInviteFriendsPopup();
}

