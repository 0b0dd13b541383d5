#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "model/ApplicationModel.h"
#include "outside/OuterWorld.h"
#include "service/ApplicationService.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "ui/loadAssets.h"
#include "view/ComponentsFactory.h"
#include "view/components/CirclePreloader.h"
#include "view/components/social/FacebookConnectionRequiredView.h"
#include "view/components/social/FriendsPermissionRequiredView.h"
#include "view/popups/AbstractPopup.h"
#include "view/popups/friends/FriendSelectorItemRenderer.h"
#include "view/popups/friends/MessagesPopupItemRenderer.h"

#include <gtest/gtest.h>

namespace {

class FriendsPopupsTest : public testing::Test {
protected:
    FriendsPopupsTest() {
        loadAssets({&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon()});
        _model.readPackagedData();
        EXPECT_TRUE(_player.waitUntil([this] { return _model.ready(); }));
    }
    ~FriendsPopupsTest() override {
        single<Screen>().stage().removeChildren();
        single<EventLoop>().disposeRunning();
    }

    static std::string shown() {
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
    ApplicationService _services{
        {.backendServerUrl = std::string(Servers::GAME_SERVER)}, FirstLaunch{.deviceSeed = 0.5}};
    ApplicationModel _model{_services};
    ComponentsFactory _factory{_model};
};

TEST_F(FriendsPopupsTest, WaitForPeopleWhileTheyMayStillCome) {
    const std::string graph = "https://graph.test/v2.8/me/";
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
        _world.servers.setTrouble(trouble, 1000, url);
        _world.socialNetwork.dialogEnd = login;
        _world.socialNetwork.logIn("");
        _player.wait(1s);
        const auto popup = end == "messages"
                               ? _factory.getMessagesPopup()
                               : _factory.getSendOrAskInventoryItemPopup(InventoryItemType::ENERGY, false);
        single<Screen>().stage().addChild(popup);
        _player.wait(1s);
        EXPECT_EQ(shown(), "circle");
        if (logsOut) {
            _world.socialNetwork.logOut();
        }
        EXPECT_TRUE(_player.waitUntil([] { return shown() != "circle"; }));
        EXPECT_EQ(shown(), end);

        _world.servers.setTrouble(trouble, 0, url);
        if (end == "nobody") {
            EXPECT_TRUE(_player.waitUntil([] { return shown() == "friends"; }));
        }
        popup->removeFromParent();
        _world.socialNetwork.logOut();
        _player.wait(1s);
    }
}

} // namespace
