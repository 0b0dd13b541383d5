/*
 * Runs the tracking code against two fakes and checks what it sends out. The fakes go in as
 * singletons through setSingle, so the controllers find them through single. Internet keeps each
 * request and posts its reply to the event loop, so an answer reaches the controller only when a
 * test turns the loop. Attribution counts starts and strings event names together. The first test
 * needs neither fake and moves a manual clock instead.
 */
#include "bridges/IAttribution.h"
#include "config/ApplicationStartupConfig.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "tracking/ActionsTracker.h"
#include "tracking/ActionsTrackerHelperStorage.h"
#include "tracking/GoogleAnalyticsTrackingController.h"
#include "tracking/KochavaTrackingController.h"

#include <gtest/gtest.h>

namespace {

// Takes all requests, and answers as the test wants.
class Internet : public IHttpClient {
public:
    // The reply is copied when the request is made, so a test must set it before the call that
    // leads here. Completing through the loop, not at once, lets the caller finish before its
    // listener runs.
    std::unique_ptr<HttpTransfer> load(HttpRequest request, HttpListener listener) override {
        requests.push_back(std::move(request));
        single<EventLoop>().post(
            {_listeners, [listener = std::move(listener), reply = reply] { listener.complete(reply); }});
        return std::make_unique<HttpTransfer>();
    }

    std::vector<HttpRequest> requests;
    std::string reply;

private:
    // Goes to the loop with each posted reply. As the last member it is destroyed first, while the
    // reply and the requests still exist.
    Lifetime _listeners;
};

struct Attribution : IAttribution {
    bool supported() const override { return true; }
    void start(const AttributionSettings&) override { ++starts; }
    bool started() const override { return starts > 0; }
    // Leaves a space after each name, which is why the expected list of events ends in one.
    void sendEvent(const std::string& name, const std::string&, const std::string&) override { events += name + " "; }
    int starts = 0;
    std::string events;
};

// Gives "none" for a missing field, which tells it apart from a field that was sent empty.
std::string field(const HttpRequest& request, const std::string& name) {
    const auto found = request.fields.find(name);
    return found == request.fields.end() ? "none" : found->second;
}

TEST(Tracking, CountsDaysSessionsAndGames) {
    ManualLoop loop;
    // Each time is a step from the one before, not a moment. The second and third add up to
    // exactly 24 hours, where day 1 begins; 59 days more make 60. The last step lands 40 days
    // before the first start, and the count stays at 0 instead of going negative.
    const std::pair<Timers::Delay, std::string> starts[] = {
        {0ms, "dsi_0"}, {23h + 59min, "dsi_0"}, {1min, "dsi_1"}, {59 * 24h, "dsi_60"}, {-100 * 24h, "dsi_0"}};
    EXPECT_EQ(ActionsTrackerHelperStorage::dsi(), "");
    for (const auto& [time, dsi] : starts) {
        loop.time().setWallTime(loop.time().wallTime() + time.count());
        ActionsTrackerHelperStorage::initialize();
        EXPECT_EQ(ActionsTrackerHelperStorage::dsi(), dsi);
    }
    // One session for each initialize, also for the one after the clock went back.
    EXPECT_EQ(ActionsTrackerHelperStorage::sessions(), 5u);
    ActionsTrackerHelperStorage::addLevelPlayedCount(4);
    ActionsTrackerHelperStorage::addLevelPlayedCount(4);
    EXPECT_EQ(ActionsTrackerHelperStorage::getLevelPlayedCount(4), 2u);
    EXPECT_EQ(ActionsTrackerHelperStorage::getLevelPlayedCount(5), 0u);
}

// The quotes inside the receipt show whether it is escaped on its way into a JSON body.
const TrackingAction PURCHASE = {.id = "purchase",
    .action = "coins",
    .value = "4.99",
    .purchase = TrackedPurchase{"order1", "EUR", "550 coins", "hc550", "the \"receipt\""}};

TEST(Tracking, SendsEventsAsAnalyticsFilesThem) {
    const RecordedLog log;
    setSingle<IHttpClient>(std::make_unique<Internet>());
    const auto& requests = static_cast<Internet&>(single<IHttpClient>()).requests;
    // The blank cd3 must be left out of the request, while cd1 passes unchanged.
    const FormFields player = {{"cd1", "13"}, {"cd3", " "}};
    GoogleAnalyticsTrackingController("", "device").track(LevelsStartTrackingAction(12), player);
    EXPECT_TRUE(requests.empty()) << "nobody wants to know";

    const GoogleAnalyticsTrackingController analytics("id", "device");
    // The expected text joins category, action, label and value, with "none" where an event has no
    // value.
    const std::pair<TrackingAction, std::string> events[] = {
        {LevelsStartTrackingAction(12), "Levels Start level_start_12 none"},
        {LevelsLostTrackingAction("level_12", 7), "Levels Lost level_lost_level_12 7"},
        {InventoryItemsPurchaseTrackingAction(3, InventoryItemType::RESHUFFLE_BOOSTER, 57),
            "Inventory Items Purchase reshuffleBooster_3 57"},
        {CheckpointFirstSessionTrackingAction("gameLoaded"), "Checkpoint First Session gameLoaded none"},
    };
    for (const auto& [event, filed] : events) {
        analytics.track(event, player);
        // Fetched anew after each track, because a growing vector may move its elements.
        const HttpRequest& request = requests.back();
        EXPECT_EQ(field(request, "ec") + " " + field(request, "ea") + " " + field(request, "el") + " " +
                      field(request, "ev"),
            filed);
        EXPECT_EQ(field(request, "t") + field(request, "tid") + field(request, "cid"), "eventiddevice");
        EXPECT_EQ(field(request, "cd1") + field(request, "cd3"), "13none");
    }
    analytics.track(PURCHASE, player);
    // One purchase ends in two requests, the transaction first and then its item.
    EXPECT_EQ(field(*(requests.end() - 2), "t") + field(*(requests.end() - 2), "tr"), "transaction4.99");
    EXPECT_EQ(field(requests.back(), "t") + field(requests.back(), "ic"), "itemhc550");
    single<EventLoop>().disposeRunning();
}

TEST(Tracking, TellsAttributionOfPurchasesOnceTheStoreHasSeenTheReceipt) {
    const RecordedLog log;
    setSingle<IHttpClient>(std::make_unique<Internet>());
    setSingle<IAttribution>(std::make_unique<Attribution>());
    auto& internet = static_cast<Internet&>(single<IHttpClient>());
    auto& service = static_cast<Attribution&>(single<IAttribution>());
    KochavaTrackingController attribution({}, "device");
    const KochavaTrackingController afterRestart({}, "device");
    // Two controllers were built, but the second found the service started and left it alone.
    EXPECT_EQ(service.starts, 1);
    attribution.trackAction(LevelsStartTrackingAction(12));
    EXPECT_TRUE(internet.requests.empty());
    // One reply for each outcome, in the order of the events expected below. A reply without a
    // status and one that is not JSON both end as a plain ErrorPurchase.
    for (const char* reply : {R"({"status":0})", R"({"status":21007})", R"({"status":5})", "{}", "<html>"}) {
        internet.reply = reply;
        attribution.trackAction(PURCHASE);
        // Delivers the reply, and only then is the event sent.
        single<EventLoop>().turn();
    }
    EXPECT_EQ(internet.requests.front().body, R"({"receipt-data":"the \"receipt\""})");
    EXPECT_EQ(service.events, "Purchase SandboxPurchase ErrorPurchaseWithStatus_5 ErrorPurchase ErrorPurchase ");
}

} // namespace
