/*
 * Checks gifts, asks and area help between a player and his friends, against a social network and
 * a game server that both run within the test. Each fixture test begins with a player who has
 * finished starting, and calling start() again replaces him with a new one, so that what still
 * holds afterwards must have come from storage or from the servers. Actions go on while the event
 * loop turns, so the tests use runUntil and finish before they look at a result, or look at once
 * when the immediate effect matters. The last two tests do without the fixture: one measures what
 * the social network stores, the other how requests are grouped.
 */
#include "core/ConnectedPlayer.h"
#include "model/friends/MessagesGroup.h"
#include "runtime/Files.h"
#include "service/fb/actions/GetAppRequestsFacebookServiceAction.h"
#include "service/fb/actions/GetPermissionsFacebookServiceAction.h"
#include "support/FullDisk.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "util/Clock.h"

#include <gtest/gtest.h>

namespace {

const RequestType LIFE = RequestType::gift(InventoryItemType::ENERGY);
const RequestType ASK_FOR_LIFE = RequestType::ask(InventoryItemType::ENERGY);
const RequestType BOOSTER = RequestType::gift(InventoryItemType::RESHUFFLE_BOOSTER);

class RequestsModelTest : public testing::Test {
protected:
    // The work is in start() because a fatal assertion returns from its function, which the
    // compiler does not accept in a constructor.
    RequestsModelTest() { start(); }

    // Ends the running game, if there is one, and starts the next on the same storage and servers.
    // A failed assertion leaves only this method, so a test that calls it goes on with a player
    // who isn't ready.
    void start() {
        _player.reset();
        _player.emplace();
        ASSERT_TRUE(runUntil([this] { return _player->ready(); })) << _log.text();
        // What friends greet him with is not for these tests.
        _player->requests.receivedRequestsChangedDelegate.addFunction({_lifetime, [this] { ++_changes; }});
    }

    std::vector<ReceivedRequest> received(const RequestType& type) const {
        auto requests = _player->requests.receivedRequests();
        std::erase_if(requests, [&](const ReceivedRequest& request) { return request.type != type; });
        return requests;
    }
    // Asks for the list once and then turns the loop until exactly this many requests of the type
    // are there; more than that count as a failure too.
    bool runUntilReceived(const RequestType& type, std::size_t count) {
        _player->requests.updateReceivedRequests();
        return runUntil([&] { return received(type).size() == count; });
    }
    // That something was sent to him.
    bool isKnownToServer(const std::string& uid) const {
        // Asks the server itself and not the player's model, which already counts a request as
        // sent before the server has heard of it.
        const auto reading = finish(_player->backend.requests.getSentRequests());
        return std::ranges::count(reading->requests(), uid, &SentRequestVO::friendId) > 0;
    }
    const std::string& uidOf(int friendIndex) const { return people().at(friendIndex).id; }

    // Declared before the player, so it is there when he starts and outlives him.
    RecordedLog _log;
    std::optional<ConnectedPlayer> _player;
    int _changes = 0;
    Lifetime _lifetime;
};

// Seven friends have greeted him with a life each.
TEST_F(RequestsModelTest, TakesAsManyLivesAsAreMissingAndSendsLivesBackToAll) {
    ASSERT_EQ(received(LIFE).size(), 7);
    // Two lives are now missing, so of the seven gifts two are taken and five stay in the list.
    _player->energy.consume();
    _player->energy.consume();
    // A copy, since the accepted ones leave the model's list while their senders are still needed
    // below.
    const auto all = received(LIFE);
    _player->requests.acceptRequests(all);
    EXPECT_EQ(received(LIFE).size(), 5);
    EXPECT_TRUE(runUntil([this] { return _player->energy.isFull(); }));
    // The last of the seven is among those whose gift was not taken. That he can't be sent a life
    // any more shows that he was sent one too.
    EXPECT_TRUE(runUntil([&] { return !_player->requests.canSendRequest(all.back().uid, LIFE); }));
    EXPECT_FALSE(_player->requests.canAcceptRequests(received(LIFE))); // nothing to take, nobody to send to

    start();
    EXPECT_EQ(received(LIFE).size(), 5);
    EXPECT_FALSE(_player->requests.canSendRequest(all.front().uid, LIFE));
    // A friend rests for each type on its own: the life sent to him does not hold up a booster.
    EXPECT_TRUE(_player->requests.canSendRequest(all.front().uid, BOOSTER));
    constexpr double HOUR = 3600 * 1000;
    // The clock counts in milliseconds. After 17.9 hours the friend still rests, and after 17.9 +
    // 0.2 = 18.1 hours he does not, which puts the limit of 18 hours between the two checks.
    Clock::setTime(Clock::time() + 17.9 * HOUR);
    EXPECT_FALSE(_player->requests.canSendRequest(all.front().uid, LIFE));
    Clock::setTime(Clock::time() + 0.2 * HOUR);
    EXPECT_TRUE(_player->requests.canSendRequest(all.front().uid, LIFE));
}

TEST_F(RequestsModelTest, NobodyRestsForYearsAfterAWrongClock) {
    ManualLoop loop;
    loop.time().setWallTime(Clock::time());
    // About 347 days ahead, as 3e10 ms / 86,400,000 ms a day shows. The request is sent under this
    // date.
    Clock::setTime(Clock::time() + 3e10);
    finish(_player->requests.sendRequest(BOOSTER, {uidOf(1)}));
    EXPECT_TRUE(runUntil([this] { return isKnownToServer(uidOf(1)); }));
    // From here on the stored time of sending lies far in the future.
    Clock::setTime(0);
    start();
    EXPECT_FALSE(_player->requests.canSendRequest(uidOf(1), BOOSTER));
    // A rest counted from the stored date would last for most of a year; it has to end after the
    // usual 18 hours instead.
    loop.advance(18h + 1min);
    start();
    EXPECT_TRUE(_player->requests.canSendRequest(uidOf(1), BOOSTER));
}

TEST_F(RequestsModelTest, SentIsSentAlsoWhenTheServerHearsOfItLater) {
    const std::string url = "https://server.test/requests.json";
    // The 1000 keeps the trouble going for the whole sending, until the call with 0 ends it.
    _player->outside.servers.setTrouble(Trouble::DOWN, 1000, url);
    // Success means that the social network has sent the request; the report to the game server
    // may still be due.
    EXPECT_TRUE(finish(_player->requests.sendRequest(BOOSTER, {uidOf(1)}))->success());
    EXPECT_FALSE(_player->requests.canSendRequest(uidOf(1), BOOSTER));

    _player->outside.servers.setTrouble(Trouble::DOWN, 0, url);
    // Looked up before the restart, to show that the server has not been told yet. The friend must
    // rest all the same, which the new player can know only from what was stored.
    EXPECT_FALSE(isKnownToServer(uidOf(1)));
    start();
    EXPECT_FALSE(_player->requests.canSendRequest(uidOf(1), BOOSTER));
    EXPECT_TRUE(runUntil([this] { return isKnownToServer(uidOf(1)); }));
}

TEST_F(RequestsModelTest, TheSocialNetworkDoesNotWaitForASilentServer) {
    ManualLoop loop;
    // The player from the constructor was started before the manual loop existed, so a new one is
    // started under it.
    start();
    _player->outside.servers.setTrouble(Trouble::SILENT, 1000, std::string(Servers::GAME_SERVER));
    finish(_player->requests.sendRequest(LIFE, {uidOf(9)})); // of which the server has to hear
    const auto reading =
        performAction<GetPermissionsFacebookServiceAction>(_player->outside.socialNetwork.accessToken());
    // The game server stays silent throughout, so if calls to the social network queued behind the
    // one to the server, the reading would still be open after this short wait.
    loop.wait(100ms);
    EXPECT_TRUE(reading->complete());
}

TEST_F(RequestsModelTest, NothingCountsTwice) {
    // Not waited for, so that the second request is sent while the first is still being reported.
    _player->requests.sendRequest(BOOSTER, {uidOf(1)});
    _player->requests.sendRequest(BOOSTER, {uidOf(2)}); // while the server is being told of the first one
    std::shared_ptr<SentRequestsBackendAction> reading;
    EXPECT_TRUE(runUntil([&] {
        // Each try needs a new reading, as a finished one doesn't change. The last is kept outside
        // the lambda for the counts below.
        reading = finish(_player->backend.requests.getSentRequests());
        return reading->requests().size() == 2;
    }));
    for (const SentRequestVO& sent : reading->requests()) {
        // Had the first request been reported again together with the second, its count would be
        // 2.
        EXPECT_EQ(sent.sentCount, 1u) << sent.friendId;
    }

    _player->deliver(1, BOOSTER);
    ASSERT_TRUE(runUntilReceived(BOOSTER, 1));
    // The same request stands in the list twice but may bring only one booster.
    finish(_player->requests.acceptRequests({received(BOOSTER)[0], received(BOOSTER)[0]}));
    EXPECT_EQ(_player->reshuffle.amount(), 1u);
}

TEST_F(RequestsModelTest, AGiftComesAgainAfterAGameThatKeptNothing) {
    // The player goes first, so that no running game uses the database while its file is deleted.
    _player.reset();
    single<Files>().deleteFile(DBService::ENCRYPTED_DB_FILENAME);
    {
        // The disk is full only while the game starts. The player who started then remains in use
        // after the block, and what he gets is not kept.
        const FullDisk disk;
        start();
    }
    _player->deliver(1, BOOSTER);
    ASSERT_TRUE(runUntilReceived(BOOSTER, 1));
    finish(_player->requests.acceptRequests(received(BOOSTER)));
    EXPECT_EQ(_player->reshuffle.amount(), 1u);
    EXPECT_TRUE(received(BOOSTER).empty());
    for (int i = 0; i < 3; ++i) { // which tell what is on record
        finish(_player->facebook.getAppRequests());
    }

    // The booster is gone with the game that could not store it, so the gift must still be at the
    // social network and arrive once more. Had it been deleted there on acceptance, the player
    // would have lost it for good.
    start();
    EXPECT_EQ(_player->reshuffle.amount(), 0u);
    EXPECT_TRUE(runUntilReceived(BOOSTER, 1));
}

TEST_F(RequestsModelTest, AnAskEndsWhenTheFriendHasGotWhatHeWants) {
    ASSERT_EQ(received(ASK_FOR_LIFE).size(), 1);
    // With the dialog cancelled nothing is sent to the friend, so his ask must not be used up.
    _player->outside.socialNetwork.dialogEnd = SocialNetwork::CANCEL;
    _player->requests.acceptRequests(received(ASK_FOR_LIFE));
    // While the answer is under way the ask can't be accepted a second time; once the dialog has
    // been cancelled it can be.
    EXPECT_FALSE(_player->requests.canAcceptRequests(received(ASK_FOR_LIFE)));
    EXPECT_TRUE(runUntil([this] { return _player->requests.canAcceptRequests(received(ASK_FOR_LIFE)); }));

    _player->outside.socialNetwork.dialogEnd = SocialNetwork::AGREE;
    _player->requests.acceptRequests(received(ASK_FOR_LIFE));
    EXPECT_TRUE(runUntil([this] { return received(ASK_FOR_LIFE).empty(); }));
}

TEST_F(RequestsModelTest, FriendsHelpAndInvitationsArriveAndAreAnsweredUnseen) {
    const RequestType help = RequestType::areaHelp(24);
    // Friend 1 is named twice, and the result further down lists him once.
    finish(_player->requests.sendRequest(help, {uidOf(1), uidOf(2), uidOf(1)}));
    EXPECT_FALSE(_player->requests.canSendRequest(uidOf(2), help));
    // Refused at once: the message is there without a turn of the loop.
    const auto again = _player->requests.sendRequest(help, {uidOf(1)});
    EXPECT_EQ(again->errorMessage(), "Can't send request to provided users!");

    EXPECT_TRUE(runUntil([&] { // the server has heard of it
        // Help made with 24 goes by the text "25" on the server. The call is repeated on each try,
        // because the friend can accept only after the server has heard of the request.
        _player->outside.gameServer.acceptRequest(people().front(), people().at(1), "unlockArea", "25");
        _player->requests.updateSentRequests();
        return _player->requests.friendsWhoAccepted(help) == std::vector{uidOf(1)};
    }));
    EXPECT_TRUE(received(RequestType::invitation()).empty());
}

// He sends to everybody each day, and takes nothing of what comes back.
TEST(SocialNetwork, RemembersNoMoreWithEachDay) {
    ManualLoop loop;
    SocialNetwork& network = single<OuterWorld>().socialNetwork;
    network.dialogEnd = SocialNetwork::AGREE;
    network.logIn("");
    loop.wait(1s);
    std::string friends;
    for (const Person& person : people()) {
        // Leaves out the player himself; the others are joined as "id,id,", with a comma after the
        // last one too.
        friends += &person == network.player() ? "" : person.id + ",";
    }
    // Plays the days on top of those already played and returns the size of the network's stored
    // file. On each day a life and an ask for one go to every friend.
    const auto sizeAfter = [&](int days) {
        for (int day = 0; day < days; ++day) {
            for (const char* data :
                {R"({"type":"inventoryItem","key":"energy"})", R"({"type":"requestInventoryItem","key":"energy"})"}) {
                network.showRequestDialog({.message = "Hi", .data = data, .recipients = friends}, {});
                loop.advance(1s);
            }
            loop.advance(24h);
        }
        return single<Files>().read("app-storage:/outside/network.json").bytes.size();
    };
    const std::size_t size = sizeAfter(5); // by then each friend has sent something
    // Twenty more days may add less than a tenth: a file of 1000 bytes has to stay below 1100. One
    // that kept each day's requests would outgrow that.
    EXPECT_LT(sizeAfter(20), size * 1.1);
}

TEST(MessagesGroup, HoldsNoMoreLivesThanOneCanHave) {
    const struct {
        std::string requests; // L: a life, A: an ask for one, B: a booster
        // Each group as its letter and size. In "LALLLLLL" the first five lives make one group,
        // placed before the ask as its first life is, and the other two make a second group after
        // it. The limit is for lives alone, so six asks stay together.
        std::string groups;
    } cases[] = {
        {"", ""},
        {"LALLLLLL", "L5 A1 L2 "},
        {"AAAAAABB", "A6 B2 "},
    };
    for (const auto& [letters, expected] : cases) {
        std::vector<FriendRequest> requests;
        for (const char letter : letters) {
            requests.push_back({std::make_shared<FacebookUserProfile>(), {"", "",
                                                                             letter == 'L'   ? LIFE
                                                                             : letter == 'A' ? ASK_FOR_LIFE
                                                                                             : BOOSTER}});
        }
        std::string groups;
        for (const MessagesGroup& group : groupMessages(requests, 5)) {
            const char letter = group.type() == LIFE ? 'L' : group.type() == ASK_FOR_LIFE ? 'A' : 'B';
            groups += letter + std::to_string(group.requests.size()) + " ";
        }
        EXPECT_EQ(groups, expected);
    }
}

} // namespace
