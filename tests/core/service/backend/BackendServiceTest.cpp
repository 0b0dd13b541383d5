/*
 * Checks what BackendService sends and what it makes of the answers. The first fixture talks to a
 * LoopbackServer, so that its tests see real forms, headers and signatures; the second uses
 * simulated servers and a clock moved by hand, for timeouts, lost accounts and lost connections.
 * Other calls come after registerUserMobile(), which tells the service who plays. finish() runs
 * the loop until an action is complete, while _loop.wait() lets a given time pass. Both fixtures
 * end the running actions in their destructors, as the event loop is a single one.
 */
#include "service/backend/BackendService.h"

#include "outside/OuterWorld.h"
#include "runtime/Error.h"
#include "runtime/digests.h"
#include "service/backend/FreeSpinBackendAction.h"
#include "service/backend/RegisterUserMobileBackendAction.h"
#include "service/fb/FacebookService.h"
#include "service/network/NetworkState.h"
#include "support/LoggedInPlayer.h"
#include "support/LoopbackServer.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "support/formFields.h"
#include "util/Clock.h"
#include "util/log/LogLevel.h"

#include <functional>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

using Call = std::function<std::shared_ptr<AbstractAction>(BackendService&)>;

// The members go behind the status within the same object, so they have to begin with a comma:
// reply(R"(,"errors":{})") gives {"response":{"status":true,"errors":{}}}.
std::string reply(const std::string& members = "") { return R"({"response":{"status":true)" + members + "}}"; }

// What the calls are on the wire: a real server on this machine sees them.
class BackendOnTheWire : public testing::Test {
protected:
    // Comes before the members are destroyed, so that no action is left that could still use
    // _facebook or _network.
    ~BackendOnTheWire() override { single<EventLoop>().disposeRunning(); }

    RecordedLog _log;
    LoggedInPlayer& _player = LoggedInPlayer::enter();
    FacebookService _facebook;
    NetworkState _network;
};

TEST_F(BackendOnTheWire, EachCallSaysWhatItsServerExpects) {
    // This one answer serves the registration and each call of the table.
    LoopbackServer server{{reply()}};
    BackendService backend(server.url(), nullptr, _facebook, _network);
    // Comes back as facebook_uid in the payment form below.
    backend.settings.setUserFacebookId("42");
    finish(backend.registerUserMobile());
    const PaymentVO payment{550, 4.99, "EUR"};
    // Each case names the call, the path it goes to and the fields of its own. Levels count from 0
    // in the code and from 1 on the wire, so getFriendsScores(0) sends level 1.
    const struct {
        Call call;
        std::string gateway;
        FormFields fields; // beside those of player and device
    } cases[] = {
        {[](auto& b) { return b.registerUserMobile(); }, "ajax.json", {{"a", "registerUserMobile"}}},
        {[](auto& b) { return b.scores.getFriendsScores(0); }, "ajax.json",
            {{"a", "getFriendsScores"}, {"level", "1"}}},
        {[](auto& b) { return b.friends.getFriends(); }, "game.json", {{"a", "getFriends"}}},
        {[](auto& b) { return b.friends.invalidateFriendsCache(); }, "game.json",
            {{"a", "invalidateUserFriendsCache"}}},
        {[](auto& b) { return b.checkpoints.getCheckpoints(); }, "gameCheckPoints.json", {{"a", "index"}}},
        {[](auto& b) {
             // A list goes out as one field for each element, under the same name, so FormFields
             // has to hold a name more than once.
             return b.checkpoints.addCheckpoints({"x", "y"});
         },
            "gameCheckPoints.json", {{"a", "new"}, {"checkpoints", "x"}, {"checkpoints", "y"}}},
        {[](auto& b) { return b.wheelOfFortuneFreeSpin(); }, "wheel.json", {{"a", "freeSpinWithoutGrant"}}},
        {[](auto& b) { return b.requests.getSentRequests(); }, "requests.json", {{"a", "all"}}},
        {[](auto& b) {
             return b.requests.createRequest("gift", "energy", "42", {"7", "8"});
         },
            "requests.json",
            {{"a", "create"}, {"data", R"({"fromUid":"42","type":"gift","gameKey":"emberpairs","key":"energy"})"},
                {"uids[]", "7"}, {"uids[]", "8"}}},
        {[](auto& b) { return b.requests.acceptRequest("gift", "energy", "7"); }, "requests.json",
            {{"a", "acceptWithoutGrant"},
                {"data", R"({"fromUid":"7","type":"gift","gameKey":"emberpairs","key":"energy"})"}}},
        {[](auto& b) {
             // Unlike a single request, a batch sends an array, whose elements have a requestId
             // and no gameKey.
             return b.requests.acceptRequests({{"r1", "gift", "energy", "7"}});
         },
            "requests.json",
            {{"a", "acceptAllWithoutGrant"},
                {"data", R"([{"requestId":"r1","type":"gift","key":"energy","fromUid":"7"}])"}}},
        {[](auto& b) {
             // Here the friends are one field with a JSON array, not repeated uids[] fields as in
             // createRequest().
             return b.socialActions.collectWithFriendsSocialAction("unlockArea", "13", {"7", "8"});
         },
            "socialAction.json",
            {{"a", "collectWithFriends"}, {"type", "unlockArea"}, {"key", "13"}, {"uids", R"(["7","8"])"}}},
        {[](auto& b) { return b.socialActions.purchaseSocialAction("unlockArea", "13", 2); }, "socialAction.json",
            {{"a", "purchase"}, {"type", "unlockArea"}, {"key", "13"}, {"count", "2"}}},
        {[&](auto& b) { return b.payments.checkGooglePlayPurchase(payment, "{data}", "device"); },
            "androidPayment.json",
            {{"a", "payment"}, {"uid", "device"}, {"androidResponse", "{data}"}, {"amount", "550"},
                {"currencyKey", "EUR"}, {"price", "4.99"}, {"facebook_uid", "42"}}},
        {[](auto& b) { return b.reports.log(LogLevel::ERROR, "text", "device", "16.46"); }, "qmlib.json",
            {{"method", "log"}, {"message", "text"}, {"uid", "device"}, {"level", "2"}, {"qmversion", "16.46"}}},
        {[](auto& b) { return b.reports.problemReport("text", "device", "lines"); }, "qmlib.json",
            {{"method", "problemReport"}, {"message", "text"}, {"uid", "device"}, {"log", "lines"}}},
    };
    for (const auto& [call, gateway, fields] : cases) {
        // The call has to be complete before the server is asked, as only then is the last request
        // surely its own.
        finish(call(backend));
        const LoopbackRequest request = server.requests().back();
        EXPECT_EQ(request.method + " " + request.target, "POST /" + gateway);
        FormFields expected = fields;
        expected.emplace("deviceType", "16");
        if (gateway != "androidPayment.json") { // which is asked for nobody's account
            expected.insert({{"access_token", _player.accessToken()}, {"qmub", "288"}});
        }
        // Compares the whole form, so a field too many fails as well as one that is missing.
        EXPECT_EQ(formFields(request.body), expected) << gateway;
        // Two calls carry a cookie: the wheel and the registration. The registration is told by
        // its fields, because getFriendsScores() goes to ajax.json too and has no cookie.
        const bool hasTimeShift = gateway == "wheel.json" || fields == FormFields{{"a", "registerUserMobile"}};
        EXPECT_EQ(request.headers.contains("cookie"), hasTimeShift);
    }
}

TEST_F(BackendOnTheWire, ScoresAreSigned) {
    LoopbackServer server{{reply()}};
    BackendService backend(server.url(), nullptr, _facebook, _network);
    backend.settings.setUserFacebookId("42");
    finish(backend.registerUserMobile());
    Clock::setTime(1'450'000'000'000);
    // Level index 0 comes twice, but the form has one entry for each level, here the later and
    // higher score of 1000. Stars are sent as percentComplete with one low bit set for each star:
    // 3 stars give binary 111, which is 7, and 0 stars give 0.
    finish(backend.scores.synchronizeScores({{0, 900, 2}, {4, 50, 0}, {0, 1000, 3}}));
    const FormFields fields = formFields(server.requests().back().body);
    const JsonTree data = parseJson(fields.find("secData")->second);
    const std::string levels = JsonView(data)["levels"].text();
    EXPECT_EQ(levels,
        R"({"1":{"level":1,"score":1000,"percentComplete":7},"5":{"level":5,"score":50,"percentComplete":0}})");
    // The signed text is each name followed by its value, in alphabetical order and with nothing
    // between them. The key is added at the end before the digest is taken. The timestamp is read
    // from the sent data, so the test doesn't depend on the moment of sending.
    const std::string signedText =
        "deviceType16levels" + levels + "timestamp" + JsonView(data)["timestamp"].text() + "uid42";
    EXPECT_EQ(fields.find("secHash")->second, md5(signedText + REQUEST_SIGNING_KEY));
}

TEST_F(BackendOnTheWire, ReadsWhatTheServerKnowsOfThePlayer) {
    // The answer mixes good entries with odd ones. Friend 7 has level 12, which becomes index 11;
    // friend 8 has no level and gets index 0. Level 2147483648 is one more than a 32-bit int can
    // hold. The timestamp is in seconds, while Clock counts milliseconds.
    LoopbackServer server{{reply(R"(,"friends":[{"uid":"7","level":12},{"uid":"8"}],
        "levels":[{"level":3,"score":10,"percentComplete":3},{"level":2147483648,"score":1},
                  {"level":1,"score":20,"percentComplete":5}],
        "openGraphObjects":{"energy":"90071992547409931"},"nextWheelAvailableAt":1450000100.5,
        "timestamp":1450000000)")}};
    BackendService backend(server.url(), nullptr, _facebook, _network);
    const auto registration = backend.registerUserMobile();
    bool readyBefore = false;
    // Has to be attached before finish() runs the loop. Whoever waits for the registration may
    // make the next call right in this callback, so the service must be ready by then and not just
    // afterwards.
    registration->triggerOnComplete(_facebook.lifetime(), [&] { readyBefore = backend.ready(); });
    finish(registration);
    EXPECT_TRUE(readyBefore);
    EXPECT_NEAR(Clock::time(), 1'450'000'000'000, 5000);
    ASSERT_EQ(registration->friends().size(), 2u);
    EXPECT_EQ(registration->friends()[0].maxLevelGlobalIndex, 11);
    EXPECT_EQ(registration->friends()[1].maxLevelGlobalIndex, 0);
    ASSERT_EQ(registration->playerHighScores().size(), 2u) << "a level that can't exist is left out";
    // The scores come ordered by level, so this is level 1, although the answer names level 3
    // first. Its percentComplete of 5 is binary 101, which no number of stars gives, and counts as
    // 0 stars. The 3 of the other level is binary 11, so 2 stars.
    EXPECT_EQ(registration->playerHighScores()[0].stars, 0u);
    EXPECT_EQ(registration->playerHighScores()[1].levelGlobalIndex, 2);
    EXPECT_EQ(registration->playerHighScores()[1].stars, 2u);
    // The id is above 2^53, where a double can no longer hold each whole number, so it must stay
    // text to keep its last digits.
    EXPECT_EQ(registration->facebookObjectsIds().at("energy"), "90071992547409931");
}

TEST_F(BackendOnTheWire, ANewAccountHasItsFirstChestAtOnce) {
    // A time of 0 and an explicit null both mean at once. A missing or negative time means that
    // nothing is known, which is an empty optional and not 0.
    const std::pair<std::string, std::optional<double>> cases[] = {{R"(,"nextWheelAvailableAt":0)", 0},
        {R"(,"nextWheelAvailableAt":null)", 0}, {"", {}}, {R"(,"nextWheelAvailableAt":-1)", {}}};
    for (const auto& [members, time] : cases) {
        LoopbackServer server{{reply(members)}};
        BackendService backend(server.url(), nullptr, _facebook, _network);
        EXPECT_EQ(finish(backend.registerUserMobile())->nextWheelAvailableAt(), time) << members;
    }
}

TEST_F(BackendOnTheWire, TellsWhyAnAnswerIsNoGood) {
    const Call checkpoints = [](auto& b) { return b.checkpoints.getCheckpoints(); };
    const Call purchase = [](auto& b) { return b.payments.checkGooglePlayPurchase({550, 4.99, "EUR"}, "{}", "d"); };
    // A report is done once the server has answered, so even an unreadable answer is a success for
    // it, as the last case shows.
    const Call report = [](auto& b) { return b.reports.problemReport("text", "device", "lines"); };
    const std::string payment = "Purchase validation failed!";
    // Text that is no JSON and a bare 0 both count as empty, while JSON without a status is a bad
    // response. A refusal without code or description reads undefined for both. For a purchase
    // just the state 0 is a success, and the failures of each kind share one message.
    const struct {
        Call call;
        LoopbackAnswer answer;
        std::string message; // how it begins; none for a success
    } cases[] = {
        {checkpoints, {reply()}, ""},
        {checkpoints, {"<html>"}, "Response from server is empty!"},
        {checkpoints, {"0"}, "Response from server is empty!"},
        {checkpoints, {"[1]"}, "Bad response from server!"},
        {checkpoints, {R"({"response":{"error":"x"}})"}, "Bad response from server!"},
        {checkpoints, {R"({"response":{"status":false}})"},
            "Response from server contains error: [Code: undefined;Description: undefined]!"},
        {checkpoints, {"sorry", 503}, "Can't perform action index: Attempt #1"},
        {purchase, {reply(R"(,"androidServerResponse":{"purchaseState":0})")}, ""},
        {purchase, {reply(R"(,"androidServerResponse":{"purchaseState":1})")}, payment},
        {purchase, {reply(R"(,"androidServerResponse":{})")}, payment},
        {purchase, {R"({"response":{"status":false,"errorCode":1004}})"}, payment},
        {report, {"<html>"}, ""},
    };
    for (const auto& [call, answer, message] : cases) {
        // The first answer is for the registration, the second for the call under test. The 503 is
        // met again at each new attempt.
        LoopbackServer server{{reply()}, answer};
        BackendService backend(server.url(), nullptr, _facebook, _network);
        finish(backend.registerUserMobile());
        const auto action = finish(call(backend));
        EXPECT_EQ(action->success(), message.empty()) << answer.body;
        // Every text starts with an empty one, so for a success only the check above decides.
        EXPECT_TRUE(action->errorMessage().starts_with(message)) << action->errorMessage();
    }
}

TEST_F(BackendOnTheWire, ABatchTellsWhichRequestsWereRefused) {
    // The errors are named by request id. One refused request doesn't make the batch fail: A and C
    // are accepted, and the reason for B goes into refusals() with a line break behind it.
    LoopbackServer server{{reply()}, {reply(R"(,"errors":{"B":"too old"})")}};
    BackendService backend(server.url(), nullptr, _facebook, _network);
    finish(backend.registerUserMobile());
    const auto batch = finish(backend.requests.acceptRequests({{"A"}, {"B"}, {"C"}}));
    EXPECT_TRUE(batch->success());
    EXPECT_EQ(batch->acceptedRequests(), (std::vector<std::string>{"A", "C"}));
    EXPECT_EQ(batch->refusals(), "too old\n");
}

// The rest plays in the outer world, where time moves by hand.
class BackendServiceTest : public testing::Test, public Disposable {
protected:
    BackendServiceTest() {
        // Gathers errors that nobody catches instead of letting them end the test. Each gets a bar
        // at its end, so that counting the bars counts the errors.
        single<UncaughtErrors>().setHandler(
            {lifetime(), [this](const Error& error) { _errors += std::string(error.what()) + "|"; }});
    }
    ~BackendServiceTest() override { single<EventLoop>().disposeRunning(); }

    ManualLoop _loop;
    RecordedLog _log;
    OuterWorld& _world = single<OuterWorld>();
    LoggedInPlayer& _player = LoggedInPlayer::enter();
    FacebookService _facebook;
    NetworkState _network;
    // Must stay below _facebook and _network: members are made in the order of their declaration,
    // and this one is given both.
    BackendService _backend{"https://server.test/", nullptr, _facebook, _network};
    std::string _errors;
};

TEST_F(BackendServiceTest, EndsEachCallWhateverTheServerDoes) {
    _backend.registerUserMobile();
    _loop.wait(1s);
    ASSERT_TRUE(_backend.ready());
    // Here requests is the number of requests that meet the trouble before it is over. A call
    // makes three attempts at a silent server: after two silent ones the third succeeds, after
    // three the call fails with the message of the first. A wrong answer isn't asked for again.
    // Maintenance has a limit of its own: it may last more than two requests, but not for long.
    const struct {
        Trouble trouble;
        int requests;
        Timers::Delay time; // that the call takes at most
        std::string message;
    } cases[] = {
        {Trouble::SLOW, 1, 6s, ""},
        {Trouble::SILENT, 2, 21s, ""},
        {Trouble::SILENT, 3, 31s, "Can't perform action new: Attempt #1"},
        {Trouble::DOWN, 3, 1s, "Can't perform action new: Attempt #1"},
        {Trouble::WRONG, 1, 1s, "Response from server is empty!"},
        {Trouble::MAINTENANCE, 3, 3s, ""},
        {Trouble::MAINTENANCE, 1000, 4s, "Server is on maintenance for too long!"},
    };
    for (const auto& [trouble, requests, time, message] : cases) {
        SCOPED_TRACE(toString(trouble));
        _world.servers.setTrouble(trouble, requests);
        const auto call = _backend.checkpoints.addCheckpoints({"a"});
        const auto next = _backend.checkpoints.addCheckpoints({"b"}); // waits for its turn
        _loop.wait(time);
        EXPECT_TRUE(call->complete());
        EXPECT_EQ(call->success(), message.empty());
        EXPECT_TRUE(call->errorMessage().starts_with(message)) << call->errorMessage();
        // Maintenance for 1000 requests is far from used up when the first call gives up, and the
        // waiting call would run into the rest of it.
        _world.servers.setTrouble(trouble, 0); // over
        _loop.wait(1s);
        EXPECT_TRUE(next->success()) << next->errorMessage();
    }
}

TEST_F(BackendServiceTest, ALostAccountEndsTheRunButHoldsUpNoCall) {
    _backend.registerUserMobile();
    _loop.wait(1s);
    // The order matters. After 1004 the player is still logged in, so that the second round can
    // make its calls; 1007 logs him out, which the last check of the test needs.
    for (const int code : {1004, 1007}) {
        _errors.clear();
        _world.servers.answer("https://server.test/gameCheckPoints.json", "new",
            {lifetime(), [code](const FormFields&, Json& reply) { reply["errorCode"] = code; }});
        _backend.checkpoints.addCheckpoints({"a"});
        const auto next = _backend.friends.invalidateFriendsCache();
        _loop.wait(1s);
        // Exactly one error for both calls: the one behind in the queue completes without raising
        // a second.
        EXPECT_EQ(std::ranges::count(_errors, '|'), 1) << _errors;
        EXPECT_TRUE(next->complete());
        EXPECT_EQ(_player.loggedIn(), code == 1004) << "the next start would end in the same error";
    }
    EXPECT_THROW(_backend.friends.getFriends(), Error) << "who isn't logged in may not ask";
}

TEST_F(BackendServiceTest, IsReadyWhileThePlayerIsRegisteredConnectedAndOnline) {
    auto& link = _world.network;
    // Waits for the answer, as the service isn't ready when the call has merely been made.
    const auto registerPlayer = [this] {
        _backend.registerUserMobile();
        _loop.wait(1s);
    };
    // Each step starts from the state that the one before has left, so none can be moved or left
    // out alone. Losing the connection only suspends readiness, while logging out forgets the
    // registration. The last four steps do both: the player changes while offline, and coming
    // online again must not bring the old registration back.
    const std::pair<std::function<void()>, bool> steps[] = {
        {[] {}, false},
        {registerPlayer, true},
        {[&] { link.change(false); }, false},
        {[&] { link.change(true); }, true}, // the registration still holds
        {[&] { _player.logOut(); }, false},
        {[&] { _player.logIn(); }, false}, // but not for whoever logs in next
        {registerPlayer, true},
        {[&] { link.change(false); }, false},
        {[&] { _player.logOut(); }, false},
        {[&] { _player.logIn(); }, false},
        {[&] { link.change(true); }, false},
    };
    for (std::size_t i = 0; i < std::size(steps); ++i) {
        steps[i].first();
        EXPECT_EQ(_backend.ready(), steps[i].second) << "step " << i;
    }
}

} // namespace
