/*
 * Opens the friends and messages popups and the leaderboard against a simulated outside world and
 * checks what they show while people are still on their way. A test sets how the login dialog
 * ends, and in some cases which servers make trouble, then logs in and lets time pass. What the
 * player sees is reduced to one word by shown(). The outside world, the stage and the event loop
 * are reached through single() and not owned by the fixture, so its destructor clears the stage
 * and the loop.
 */
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "model/ApplicationModel.h"
#include "model/inventory/energy/EnergyModel.h"
#include "outside/OuterWorld.h"
#include "outside/People.h"
#include "service/ApplicationService.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "ui/loadAssets.h"
#include "view/ComponentsFactory.h"
#include "view/components/CirclePreloader.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/leaderboard/LeaderBoardComponent.h"
#include "view/components/social/FacebookConnectionRequiredView.h"
#include "view/components/social/FriendsPermissionRequiredView.h"
#include "view/components/text/UITextField.h"
#include "view/popups/AbstractPopup.h"
#include "view/popups/friends/FriendSelectorItemRenderer.h"
#include "view/popups/friends/MessagesPopupItemRenderer.h"

#include <gtest/gtest.h>

namespace {

class FriendsPopupsTest : public testing::Test {
protected:
    FriendsPopupsTest() {
        loadAssets({&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon()});
        // The model isn't ready as soon as this returns, so the wait below spares the tests from
        // starting on half the data.
        _model.readPackagedData();
        EXPECT_TRUE(_player.waitUntil([this] { return _model.ready(); }));
    }
    ~FriendsPopupsTest() override {
        // This runs before the members are destroyed, so the views and the running work go while
        // the model and the services still exist.
        single<Screen>().stage().removeChildren();
        single<EventLoop>().disposeRunning();
    }

    static std::string shown() {
        // The order is the rule: a circle wins over whatever else is on the stage, and "nobody" is
        // what remains when none of these views is found.
        return !findOnStage<CirclePreloader>().empty()                  ? "circle"
               : !findOnStage<FriendSelectorItemRenderer>().empty()     ? "friends"
               : !findOnStage<MessagesPopupItemRenderer>().empty()      ? "messages"
               : !findOnStage<FacebookConnectionRequiredView>().empty() ? "connect"
               : !findOnStage<FriendsPermissionRequiredView>().empty()  ? "allow"
                                                                        : "nobody";
    }

    RecordedLog _log;
    Player _player;
    OuterWorld& _world = single<OuterWorld>();
    // These three must stay in this order, since the model is built from the services and the
    // factory from the model.
    ApplicationService _services{
        {.backendServerUrl = std::string(Servers::GAME_SERVER)}, FirstLaunch{.deviceSeed = 0.5}};
    ApplicationModel _model{_services};
    ComponentsFactory _factory{_model};
};

TEST_F(FriendsPopupsTest, WaitForPeopleWhileTheyMayStillCome) {
    const std::string graph = "https://graph.test/v2.8/me/";
    // A row says which address has which trouble, how the login ends and whether the player logs
    // out while the circle turns. A silent server ends the wait with "nobody", but after a logout
    // the same silence has to end with "connect".
    const struct {
        Trouble trouble;
        std::string url;
        SocialNetwork::DialogEnd login;
        bool logsOut;
        std::string end;
    } cases[] = {
        {Trouble::SILENT, std::string(Servers::GAME_SERVER), SocialNetwork::AGREE, false, "nobody"},
        {Trouble::SLOW, graph, SocialNetwork::AGREE, false, "friends"},
        {Trouble::SLOW, graph + "apprequests", SocialNetwork::AGREE, false, "messages"},
        {Trouble::SLOW, graph, SocialNetwork::WITHOUT_FRIENDS, false, "allow"},
        {Trouble::SILENT, graph + "permissions", SocialNetwork::AGREE, false, "nobody"},
        {Trouble::SILENT, graph + "friends", SocialNetwork::AGREE, false, "nobody"},
        {Trouble::SILENT, graph + "permissions", SocialNetwork::AGREE, true, "connect"},
        {Trouble::SILENT, graph + "friends", SocialNetwork::AGREE, true, "connect"},
    };
    for (const auto& [trouble, url, login, logsOut, end] : cases) {
        SCOPED_TRACE(std::string(toString(trouble)) + " " + url + " " + end);
        // Comes before the login, so that the requests the login causes already meet the trouble.
        _world.servers.setTrouble(trouble, 1000, url);
        _world.socialNetwork.dialogEnd = login;
        _world.socialNetwork.logIn("");
        _player.wait(1s);
        const auto popup = end == "messages"
                               ? _factory.getMessagesPopup()
                               : _factory.getSendOrAskInventoryItemPopup(InventoryItemType::ENERGY, false);
        single<Screen>().stage().addChild(popup);
        _player.wait(1s);
        // Two seconds after the login the popup must still be waiting and not have given up.
        EXPECT_EQ(shown(), "circle");
        if (logsOut) {
            _world.socialNetwork.logOut();
        }
        EXPECT_TRUE(_player.waitUntil([] { return shown() != "circle"; }));
        EXPECT_EQ(shown(), end);

        // The trouble ends while the popup is open. One that says "nobody" has to find the friends
        // by itself, without being opened again.
        _world.servers.setTrouble(trouble, 0, url);
        if (end == "nobody") {
            EXPECT_TRUE(_player.waitUntil([] { return shown() == "friends"; }));
        }
        popup->removeFromParent();
        // The next row logs in anew, so it needs a player who is logged out and a moment for that
        // to take effect.
        _world.socialNetwork.logOut();
        _player.wait(1s);
    }
}

TEST_F(FriendsPopupsTest, TheLeaderboardWaitsFromTheLoginOn) {
    const auto leaderboard = _factory.getLeaderBoardComponent(_model.levels.maxPlayerLevel());
    leaderboard->setSize(1000, 600);
    single<Screen>().stage().addChild(leaderboard);
    _player.wait(20ms);
    EXPECT_EQ(shown(), "connect");
    _world.servers.setTrouble(Trouble::SLOW, 1000);
    _world.socialNetwork.dialogEnd = SocialNetwork::AGREE;
    _world.socialNetwork.logIn("");
    _player.wait(1s);
    // The same component has gone from "connect" to the circle, without being built again. With
    // slow servers it is still there a second later.
    EXPECT_EQ(shown(), "circle");
}

// Seven friends have sent a life each. His own are full, but theirs may not be.
TEST_F(FriendsPopupsTest, LetMessagesBeAnsweredWhileTheirListArrivesAndSayWhyTheyWait) {
    const auto& labels = Assets::strings().common.buttons;
    _world.socialNetwork.dialogEnd = SocialNetwork::AGREE;
    _world.socialNetwork.logIn("");
    ASSERT_TRUE(_player.waitUntil([this] { return _model.friends.requests().size() >= 7; }));
    const auto popup = _factory.getMessagesPopup();
    Stage& stage = single<Screen>().stage();
    popup->setSize(stage.width(), stage.height());
    stage.addChild(popup);
    _player.wait(1s);

    // Looks the button up at each call, because a list that arrives may bring other renderers. It
    // needs at least one message on the stage.
    const auto firstButton = [] {
        std::vector<StyleButton*> buttons;
        findIn(*findOnStage<MessagesPopupItemRenderer>().front(), buttons);
        return buttons.front();
    };
    const Rectangle box = firstButton()->boundsIn(stage);
    // The finger keeps this spot for the whole test, whichever renderer lies beneath it later.
    const Point finger{box.x + box.width / 2, box.y + box.height / 2};
    const auto receiveOneMore = [&] {
        // Remembers the number first and waits until it grows, so the model has the new message
        // when this returns.
        const std::size_t before = _model.friends.requests().size();
        _world.socialNetwork.deliver(
            people()[12], people()[0], "", R"({"type":"inventoryItem","key":"reshuffleBooster"})");
        _model.requests.updateReceivedRequests();
        EXPECT_TRUE(_player.waitUntil([&] { return _model.friends.requests().size() > before; }));
    };
    // The list arrives between finger down and finger up, and the tap has to count all the same.
    // The button is disabled right after it, so a second tap can't follow; one more second lets
    // the dialog end in the given way.
    const auto tapWhileListArrives = [&](SocialNetwork::DialogEnd end) {
        _world.socialNetwork.dialogEnd = end;
        single<Screen>().touch(TouchPhase::BEGAN, finger);
        _player.wait(20ms);
        receiveOneMore();
        single<Screen>().touch(TouchPhase::ENDED, finger);
        _player.wait(20ms);
        EXPECT_FALSE(firstButton()->enabled());
        _player.wait(1s);
    };
    // A cancelled dialog must give the button back with its first label.
    tapWhileListArrives(SocialNetwork::CANCEL);
    EXPECT_TRUE(firstButton()->enabled());
    EXPECT_EQ(firstButton()->label()->text(), std::string(labels.acceptLabel));

    tapWhileListArrives(SocialNetwork::AGREE);
    // The button is now disabled for another reason, the full lives, and the label has to say so.
    EXPECT_FALSE(firstButton()->enabled());
    EXPECT_EQ(firstButton()->label()->text(), std::string(labels.livesFullLabel));

    // One life less makes room for a sent one, and the button has to notice that without a new
    // message.
    _model.inventory.energy().consume();
    _player.wait(20ms);
    EXPECT_TRUE(firstButton()->enabled());

    _player.time().setWallTime(_player.time().wallTime() + 1e7); // the phone has slept while the life came back
    receiveOneMore();
    _player.wait(5s);
    // With the life back there is no room again, so the button must not have stayed enabled from
    // before.
    EXPECT_FALSE(firstButton()->enabled());
}

} // namespace
