#include "model/facebook/FacebookModel.h"

#include "model/facebook/DeleteRequestsFacebookAction.h"
#include "outside/OuterWorld.h"
#include "outside/People.h"
#include "runtime/Random.h"
#include "service/fb/actions/ConnectFacebookServiceAction.h"
#include "service/fb/actions/GetAppRequestsFacebookServiceAction.h"
#include "service/fb/actions/GetUsersProfilesFacebookServiceAction.h"
#include "service/fb/actions/RequestPermissionFacebookServiceAction.h"
#include "service/fb/actions/SendRequestFacebookServiceAction.h"
#include "service/network/NetworkState.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

const std::string GRAPH = "https://graph.test/v2.8/";
const std::string REQUEST_DATA = R"({"type":"inventoryItem","key":"energy"})";

class FacebookModelTest : public testing::Test {
protected:
    FacebookModelTest() { _world.friends.dispose(); } // nobody writes but the test

    // Of the game.
    struct Run {
        ~Run() { single<EventLoop>().disposeRunning(); }

        FacebookService service;
        NetworkState state;
        FacebookModel model{service, state};
    };

    void restart() {
        _run.reset();
        _run = std::make_unique<Run>();
    }
    FacebookModel& model() { return _run->model; }

    void logIn(SocialNetwork::DialogEnd end = SocialNetwork::AGREE) {
        _network.dialogEnd = end;
        model().connect();
        _loop.wait(2s);
    }

    static std::string namesOf(const FacebookUserProfiles& profiles) {
        std::string names;
        for (const auto& profile : profiles) {
            names += profile->firstName + " ";
        }
        return names;
    }

    ManualLoop _loop;
    RecordedLog _log;
    OuterWorld& _world = single<OuterWorld>();
    SocialNetwork& _network = _world.socialNetwork;
    Disposable _listener;
    std::unique_ptr<Run> _run = std::make_unique<Run>();
};

TEST_F(FacebookModelTest, KnowsThePlayerAndHisFriendsUntilHeLogsOut) {
    EXPECT_TRUE(model().ready());
    EXPECT_EQ(model().getFriends(), nullptr);
    std::string order;
    model().connectedStateChangedDelegate.addFunction({_listener.lifetime(), [&] {
                                                           order += model().connected() ? "in" : "out";
                                                           order += model().friendsPermissionGranted() ? "+ " : "- ";
                                                       }});
    model().friendsPermissionChangedDelegate.addFunction({_listener.lifetime(), [&] { order += "permission "; }});

    logIn();
    EXPECT_EQ(order, "in- permission ");
    EXPECT_EQ(model().playerProfile()->firstName, "Rabbit");
    model().getFriends();
    model().getInvitableFriends();
    _loop.wait(1s);
    EXPECT_EQ(model().friends().size(), 13u);
    EXPECT_EQ(model().invitableFriends().size(), 6u);
    EXPECT_EQ(model().invitableFriends().back()->pictureUrl, ""); // the unicorn has none

    restart(); // the login is still there, and this time the model waits for it
    EXPECT_FALSE(model().ready());
    _loop.wait(600ms);
    EXPECT_TRUE(model().ready() && model().friendsPermissionGranted());

    model().disconnect();
    _loop.wait(100ms);
    EXPECT_FALSE(model().playerProfile() || model().friendsPermissionGranted() || model().isUpdating());
    EXPECT_EQ(_log.count("secret-of-"), 0u);
}

TEST_F(FacebookModelTest, ForgetsNothingWhenTheNetworkRenewsTheLogin) {
    logIn();
    model().getFriends();
    _loop.wait(1s);
    std::size_t fewestFriends = model().friends().size();
    model().friendsChangedDelegate.addFunction(
        {_listener.lifetime(), [&] { fewestFriends = std::min(fewestFriends, model().friends().size()); }});
    _network.logIn("");
    _loop.wait(2s);
    EXPECT_EQ(fewestFriends, 13u);

    _network.dialogEnd = SocialNetwork::OTHER_ACCOUNT;
    _network.logIn("");
    _loop.wait(2s);
    EXPECT_EQ(fewestFriends, 0u);
    EXPECT_EQ(model().playerProfile()->userId, people()[1].id);
}

TEST_F(FacebookModelTest, NoStartWaitsForTheNetwork) {
    logIn();
    for (const Trouble trouble : {Trouble::SLOW, Trouble::SILENT, Trouble::DOWN, Trouble::WRONG}) {
        SCOPED_TRACE(toString(trouble));
        _world.servers.setTrouble(trouble, 1000, GRAPH);
        restart();
        _loop.wait(1020ms);
        EXPECT_TRUE(model().ready());
        _world.servers.setTrouble(trouble, 0, GRAPH);
        _loop.wait(60s);
        EXPECT_TRUE(model().playerProfile() && model().friendsPermissionGranted());
    }
}

TEST_F(FacebookModelTest, ReadsPageByPage) {
    constexpr std::size_t LIMIT = GetUsersProfilesFacebookServiceAction::LIMIT;
    logIn();
    int pages = 0;
    const auto servePages = [&](std::size_t peopleOnLastPage) {
        return Callback<const FormFields&, Json&>(
            _listener.lifetime(), [&pages, peopleOnLastPage](const FormFields& fields, Json& reply) {
                const std::size_t offset = fields.contains("offset") ? std::stoul(fields.find("offset")->second) : 0;
                const std::size_t count = pages++ == 0 ? LIMIT : peopleOnLastPage;
                reply["data"] = Json::array();
                for (std::size_t i = 0; i < count; ++i) {
                    reply["data"].push_back({{"id", std::to_string(offset + i)}, {"first_name", "Anna"}});
                }
                reply["data"].push_back({{"first_name", "Nobody"}});
                reply["data"].erase(reply["data"].size() - (count == LIMIT ? 2 : 1)); // a page holds no more
                reply["paging"] = {{"next", "there"}, {"cursors", {{"after", "always the same"}}}};
            });
    };
    _world.servers.answer(GRAPH + "me/friends", servePages(3));
    _world.servers.answer(GRAPH + "me/invitable_friends", servePages(3));
    model().getFriends();
    _loop.wait(300ms);
    EXPECT_EQ(model().friends().size(), LIMIT - 1);
    EXPECT_FALSE(model().friendsReady());
    _loop.wait(300ms);
    EXPECT_EQ(model().friends().size(), LIMIT + 2);
    EXPECT_EQ(model().friends().back()->userId, std::to_string(LIMIT + 2));

    pages = 0;
    model().getInvitableFriends();
    _loop.wait(2s);
    EXPECT_EQ(pages, 2);
    EXPECT_TRUE(model().invitableFriendsReady());

    pages = 0;
    _world.servers.answer(GRAPH + "me/friends",
        Callback<const FormFields&, Json&>(_listener.lifetime(), [&pages](const FormFields&, Json& reply) {
            ++pages;
            reply["data"] = Json(LIMIT, {{"id", "7"}, {"first_name", "Anna"}});
        }));
    model().getFriends();
    _loop.wait(2s);
    EXPECT_EQ(pages, 2) << "a network that ignores the offset";
}

TEST_F(FacebookModelTest, SendsRequestsInDialogsOfFiftyAndDeletesThoseThatItReceives) {
    logIn();
    std::vector<std::string> receivers(120, people()[1].id);
    const auto sending = model().sendAppRequest({.message = "Hi", .type = "a", .key = "b"}, receivers);
    _loop.wait(1s);
    EXPECT_TRUE(sending->success());
    EXPECT_EQ(sending->sentRequests().size(), 3u); // each dialog knows the friend once

    _network.deliver(people()[2], people()[0], "A life for you", REQUEST_DATA);
    _network.deliver(people()[3], people()[0], "Of another game", "7");
    const auto reading = model().getAppRequests();
    EXPECT_EQ(model().getAppRequests(), reading);
    _loop.wait(500ms);
    ASSERT_EQ(model().appRequests().size(), 1u);
    const ReceivedFacebookAppRequest request = model().appRequests().front();
    EXPECT_EQ(request.uid, people()[2].id);
    EXPECT_EQ(request.requestData.type + "/" + request.requestData.key, "inventoryItem/energy");
    EXPECT_NEAR(request.createdTime.value_or(0), _world.servers.time() * 1000, 2000);

    const auto deletion = model().deleteAppRequests({request.id, "../me"});
    _loop.wait(2s);
    EXPECT_TRUE(deletion->success());
    EXPECT_EQ(deletion->errorMessage(), "Failed to delete some requests. Indices: ../me");
}

// Whatever players, accounts and networks do, in any order: nothing of one account is seen by the next, each action
// ends once, and left alone the game knows what the network knows.
TEST_F(FacebookModelTest, NeverMixesAccounts) {
    SeededRandom random(30);
    const auto below = [&random](std::size_t end) { return static_cast<int>(random.index(end)); };
    for (std::size_t i = 0; i < 2; ++i) {
        _network.deliver(people()[5], people()[i], people()[i].id, REQUEST_DATA);
    }
    std::vector<std::pair<std::shared_ptr<AbstractAction>, std::shared_ptr<int>>> actions;
    const auto watch = [&](const std::shared_ptr<AbstractAction>& action) {
        if (action) {
            const auto ends = std::make_shared<int>(0);
            action->triggerOnComplete(_listener.lifetime(), [ends] { ++*ends; });
            actions.emplace_back(action, ends);
        }
    };
    bool isLoginNew = false;
    const Lifetime watching;
    _network.loggedInSignal.addFunction({watching, [&] { isLoginNew = true; }});
    const auto check = [&] {
        const Person* player = _network.player();
        const auto& profile = model().playerProfile();
        isLoginNew = isLoginNew && player && profile && profile->userId != player->id;
        if (isLoginNew) {
            return; // the game still shows the last account, as whole as it was
        }
        if (profile) {
            ASSERT_TRUE(player);
            ASSERT_EQ(profile->userId, player->id);
        }
        for (const auto& each : model().friends()) {
            ASSERT_TRUE(player);
            ASSERT_NE(each->userId, player->id);
        }
        for (const auto& request : model().appRequests()) {
            ASSERT_TRUE(player);
            ASSERT_EQ(request.requestData.message, player->id);
        }
    };
    for (int step = 0; step < 1500; ++step) {
        SCOPED_TRACE("step " + std::to_string(step));
        switch (below(13)) {
        case 0:
        case 1:
            _network.dialogEnd = static_cast<SocialNetwork::DialogEnd>(below(5));
            watch(model().connect());
            break;
        case 2:
            watch(model().disconnect());
            break;
        case 3:
            _network.logOut(); // the login has expired
            break;
        case 4:
            _world.network.change(below(3) > 0);
            break;
        case 5:
            _world.servers.setTrouble(static_cast<Trouble>(below(5)), below(5), GRAPH);
            break;
        case 6:
            if (below(4) == 0) {
                actions.clear();
                restart();
            }
            break;
        case 7:
            watch(model().requestFriendsPermission());
            break;
        case 8:
            watch(model().getAppRequests());
            break;
        case 9: // also while somebody is logged in
            _network.dialogEnd = below(2) ? SocialNetwork::AGREE : SocialNetwork::OTHER_ACCOUNT;
            _network.logIn("");
            break;
        default:
            watch(model().getFriends());
            watch(model().getInvitableFriends());
        }
        _loop.wait(Timers::Delay(below(2) ? 20 + below(400) : below(15'000)) + 20ms);
        check();
        if (HasFatalFailure()) {
            return;
        }
        if (step % 100 == 99) {
            _world.servers.setTrouble(Trouble::DOWN, 0, GRAPH);
            _world.network.change(true);
            _loop.wait(60s);
            ASSERT_EQ(model().playerProfile() != nullptr, _network.loggedIn());
            for (const auto& [action, ends] : actions) {
                ASSERT_EQ(*ends, 1) << action->toString();
            }
            actions.clear();
        }
    }
    EXPECT_EQ(_log.count("secret-of-"), 0u);
}

} // namespace
