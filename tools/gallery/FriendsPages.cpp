#include "PopupPage.h"

#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "controller/AvatarsController.h"
#include "model/ApplicationModel.h"
#include "model/facebook/DeleteRequestsFacebookAction.h"
#include "outside/OuterWorld.h"
#include "runtime/EventLoop.h"
#include "service/ApplicationService.h"
#include "view/ComponentsFactory.h"
#include "view/popups/friends/FacebookConnectPopup.h"
#include "view/popups/friends/FacebookConnectRewardPopup.h"
#include "view/popups/friends/InviteFriendsPopup.h"
#include "view/popups/friends/InviteFriendsRewardCollectPopup.h"

#include <algorithm>

namespace {

using Login = std::optional<SocialNetwork::DialogEnd>;
using CreatePopup = std::function<std::shared_ptr<AbstractPopup>(ApplicationModel&, ComponentsFactory&)>;

template <class Condition>
void turnUntil(const Condition& condition) {
    while (!condition()) {
        single<EventLoop>().turn();
    }
}

// What a player sees of his friends, who may not be connected to them.
class FriendsPage : public PopupPage {
public:
    FriendsPage(Login login, const CreatePopup& createPopup) {
        connect(login);
        open(createPopup(_model, _factory));
        turnUntil([end = now() + 800] { return now() >= end; }); // and the faces are there
    }

private:
    static double now() { return single<EventLoop>().time().monotonicTime(); }

    void connect(Login login) {
        _model.readPackagedData();
        turnUntil([this] { return _model.ready(); });
        if (login) {
            _network.dialogEnd = login;
            _model.facebook.connect();
            const bool hasFriends = login == SocialNetwork::AGREE;
            turnUntil([&] {
                return !_model.facebook.isUpdating() && _model.facebook.playerProfile() &&
                       (!hasFriends || (!_model.friends.gameFriends().empty() && !_model.friends.requests().empty()));
            });
        }
    }

    static SocialNetwork& enterWithoutLogin() {
        single<OuterWorld>().servers.answerTime = 1ms;
        single<OuterWorld>().socialNetwork.logOut();
        return single<OuterWorld>().socialNetwork;
    }

    SocialNetwork& _network = enterWithoutLogin();
    ApplicationService _services{{.backendServerUrl = std::string(Servers::GAME_SERVER)}, FirstLaunch()};
    ApplicationModel _model{_services};
    AvatarsController _avatars{_model.facebook};
    ComponentsFactory _factory{_model};
};

// As if the player had just invited so many. The game pays nobody for it yet.
FriendsRewardModel& inviteFriends(const ApplicationModel& model, std::size_t count, const RewardVO& reward) {
    static FriendsRewardModel rewards;
    const FacebookUserProfiles& people = model.friends.invitableFriends();
    rewards = {.featureEnabled = true,
        .rewardItem = reward,
        .friends = {people.begin(), people.begin() + static_cast<std::ptrdiff_t>(std::min(count, people.size()))},
        .collectableRewardsCount = 1};
    return rewards;
}

void deleteMessages(const ApplicationModel& model) {
    std::vector<std::string> ids;
    for (const ReceivedFacebookAppRequest& request : model.facebook.appRequests()) {
        ids.push_back(request.id);
    }
    const auto deletion = model.facebook.deleteAppRequests(ids);
    turnUntil([&] { return deletion->complete(); });
}

PageEntry entry(const std::string& name, Login login, const CreatePopup& createPopup) {
    return {name, [=] { return create<FriendsPage>(login, createPopup); }};
}

} // namespace

std::vector<PageEntry> listFriendsPages() {
    constexpr auto AGREE = SocialNetwork::AGREE;
    const CreatePopup ask = [](ApplicationModel&, ComponentsFactory& factory) {
        return factory.getSendOrAskInventoryItemPopup(InventoryItemType::ENERGY, false);
    };
    const CreatePopup invite = [](ApplicationModel&, ComponentsFactory& factory) {
        return factory.getInviteFriendsPopup();
    };
    const CreatePopup messages = [](ApplicationModel&, ComponentsFactory& factory) {
        return factory.getMessagesPopup();
    };
    return {
        entry("friends-ask", AGREE, ask),
        entry("friends-ask-not-allowed", SocialNetwork::WITHOUT_FRIENDS, ask),
        entry("friends-ask-nobody", AGREE,
            [ask](ApplicationModel& model, ComponentsFactory& factory) {
                model.friends.setBackendFriends({});
                return ask(model, factory);
            }),
        entry("friends-send", AGREE,
            [](ApplicationModel&, ComponentsFactory& factory) {
                return factory.getSendInventoryItemCompactPopup(InventoryItemType::RESHUFFLE_BOOSTER);
            }),
        entry("friends-area", AGREE,
            [](ApplicationModel& model, ComponentsFactory& factory) {
                return factory.getAskFriendForAreaUnlockPopup(*model.levels.getArea(2));
            }),
        entry("friends-invite", AGREE, invite),
        entry("friends-invite-reward", AGREE,
            [](ApplicationModel& model, ComponentsFactory& factory) {
                return create<InviteFriendsPopup>(model.friends, model.requests,
                    inviteFriends(model, 2, {InventoryItemType::SAME_TYPE_SOLVER_BOOSTER, 1}), model.levels,
                    model.tracking, factory);
            }),
        entry("friends-invite-collect", AGREE,
            [](ApplicationModel& model, ComponentsFactory&) {
                return create<InviteFriendsRewardCollectPopup>(
                    inviteFriends(model, 5, {InventoryItemType::SAME_TYPE_SOLVER_BOOSTER, 1}), model.inventory);
            }),
        entry("friends-invite-collect-coins", AGREE,
            [](ApplicationModel& model, ComponentsFactory&) {
                return create<InviteFriendsRewardCollectPopup>(inviteFriends(model, 5, {{}, 55}), model.inventory);
            }),
        entry("friends-invite-not-connected", std::nullopt, invite),
        entry("messages", AGREE, messages),
        entry("messages-empty", AGREE,
            [messages](ApplicationModel& model, ComponentsFactory& factory) {
                deleteMessages(model);
                model.requests.updateReceivedRequests();
                turnUntil([&] { return model.friends.requests().empty(); });
                return messages(model, factory);
            }),
        entry("messages-not-connected", std::nullopt, messages),
        entry("connect", std::nullopt,
            [](ApplicationModel& model, ComponentsFactory& factory) {
                return create<FacebookConnectPopup>(
                    model.facebook, model.services.network, model.fbConnectReward, model.currency, factory);
            }),
        entry("connect-reward", std::nullopt,
            [](ApplicationModel& model, ComponentsFactory& factory) {
                return create<FacebookConnectRewardPopup>(100, model.currency, factory);
            }),
    };
}
