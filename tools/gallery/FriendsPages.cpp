/*
 * Builds the gallery pages that show popups about friends, messages and connecting. Each entry
 * pairs a page name with a login and a callback that makes the popup; nobody is logged in until
 * the entry's function runs and constructs a FriendsPage. That page owns its player, so what a
 * callback does to the model, such as emptying the friends or deleting messages, is done to the
 * model of that page. The reward model is different: it is one static object that the invitation
 * pages overwrite in turn.
 */
#include "PlayerOfTheNetwork.h"
#include "PopupPage.h"

#include "model/facebook/DeleteRequestsFacebookAction.h"
#include "view/popups/friends/FacebookConnectPopup.h"
#include "view/popups/friends/FacebookConnectRewardPopup.h"
#include "view/popups/friends/InviteFriendsPopup.h"
#include "view/popups/friends/InviteFriendsRewardCollectPopup.h"

#include <algorithm>

namespace {

using Login = PlayerOfTheNetwork::Login;
using CreatePopup = std::function<std::shared_ptr<AbstractPopup>(ApplicationModel&, ComponentsFactory&)>;

// What a player sees of his friends, who may not be connected to them.
class FriendsPage : public PopupPage {
public:
    // The AGREE login goes on only when there is at least one game friend and one request, so the
    // callbacks of those pages start with both lists filled. The other logins open their popup
    // without such a wait.
    FriendsPage(Login login, const CreatePopup& createPopup) : _player(login) {
        const FriendsModel& friends = _player.model.friends;
        if (login == SocialNetwork::AGREE) {
            turnUntil([&friends] { return !friends.gameFriends().empty() && !friends.requests().empty(); });
        }
        open(createPopup(_player.model, _player.factory));
        turnFor(800ms); // for the faces
    }

private:
    PlayerOfTheNetwork _player;
};

// As if the player had just invited so many. The game pays nobody for it yet.
FriendsRewardModel& inviteFriends(const ApplicationModel& model, std::size_t count, const RewardVO& reward) {
    // Static, so that the returned reference stays valid after the call. Each call overwrites the
    // same object, so two popups made from it would share the numbers of the last call.
    static FriendsRewardModel rewards;
    const FacebookUserProfiles& people = model.friends.invitableFriends();
    // Takes people from the front of the list, at most as many as there are: if 5 are asked for
    // and 3 can be invited, min(5, 3) = 3 are taken. Without the limit the end iterator would lie
    // past the end of the list.
    rewards = {.featureEnabled = true,
        .rewardItem = reward,
        .friends = {people.begin(), people.begin() + static_cast<std::ptrdiff_t>(std::min(count, people.size()))},
        .collectableRewardsCount = 1};
    return rewards;
}

// Gathers all ids first and deletes them with one action, then turns until that action is
// complete. It doesn't refresh the requests in the model; the caller has to do that afterwards.
void deleteMessages(const ApplicationModel& model) {
    std::vector<std::string> ids;
    for (const ReceivedFacebookAppRequest& request : model.facebook.appRequests()) {
        ids.push_back(request.id);
    }
    const auto deletion = model.facebook.deleteAppRequests(ids);
    turnUntil([&] { return deletion->complete(); });
}

// Captures by value, because the page is created after listFriendsPages() has returned and its
// local callbacks are gone.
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
                // Done in the callback, because the constructor doesn't get here until
                // gameFriends() has had somebody in it. Emptying the list comes before the popup
                // is made, so the popup starts from the emptied list.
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
                // The order matters. The deletion is complete before the requests are updated, as
                // an earlier update could still find the old messages, and the popup is made only
                // once the friends model has no requests left.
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
