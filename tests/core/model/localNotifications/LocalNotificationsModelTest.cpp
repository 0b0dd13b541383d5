/*
 * Plays the notifications of a closed game on a noted device and compares which ids appear after
 * how many hours. The device keeps its timers in the event loop, and ManualLoop moves the time. A
 * game lives in an inner scope with its services, energy and notifications model; when the scope
 * ends, only the device with its planned timers is left, and week() lets these run out.
 */
#include "model/localNotifications/LocalNotificationsModel.h"

#include "assets/Assets.h"
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "model/inventory/energy/EnergyModel.h"
#include "service/ApplicationService.h"
#include "support/LoggedInPlayer.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "util/Clock.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

// A device that notes what it shows, by the hours since the start.
class NotedNotifications : public ILocalNotifications, public Disposable {
public:
    void schedule(int id, Timers::Delay delay, const LocalNotification&) override {
        // Planning an id again replaces its earlier timer, so an id is shown once at most for its
        // latest plan.
        cancel(id);
        auto& timers = single<EventLoop>().timers();
        // Hours are rounded to the nearest one, so the little time that loading takes doesn't
        // change the text.
        _planned[id] = timers.once(delay, lifetime(),
            [this, id] { shown += std::to_string(id) + " after " + std::to_string(std::lround(hours())) + " h, "; });
    }
    // An id that has not been planned yet gets a default TimerId here, which is what schedule()
    // passes on at its first use.
    void cancel(int id) override { single<EventLoop>().timers().cancel(_planned[id]); }
    void cancelAll() override {
        for (auto& [id, timer] : _planned) {
            single<EventLoop>().timers().cancel(timer);
        }
    }
    void setBadgeNumber(unsigned number) override { badge = number; }

    std::string shown;
    // Starts at 1, so that a model that clears the badge can be told from one that leaves it
    // alone.
    unsigned badge = 1;

private:
    double hours() const { return (single<EventLoop>().time().wallTime() - _start) / 3'600'000; }

    std::map<int, TimerId> _planned;
    double _start = single<EventLoop>().time().wallTime();
};

class LocalNotificationsModelTest : public testing::Test {
protected:
    // The members are built before this body runs, so the loop is there when the device takes its
    // start time from it.
    LocalNotificationsModelTest() {
        setSingle<ILocalNotifications>(std::make_unique<NotedNotifications>());
        single<AssetsSettings>().texturesSize = 768;
        Assets::strings().load();
        EXPECT_TRUE(runUntil([] { return Assets::strings().isLoadingComplete(); }));
    }
    ~LocalNotificationsModelTest() override { single<EventLoop>().disposeRunning(); }

    // A week in which the game stays closed, so that only the device's timers run.
    std::string week() {
        // 192 steps of an hour, which reach past the latest notification at 168 h.
        for (int hour = 0; hour < 8 * 24; ++hour) {
            _loop.advance(1h);
        }
        return device().shown;
    }
    static NotedNotifications& device() { return static_cast<NotedNotifications&>(single<ILocalNotifications>()); }

    ManualLoop _loop;
    RecordedLog _log;
    LoggedInPlayer& _player = LoggedInPlayer::enter();
};

TEST_F(LocalNotificationsModelTest, CallThePlayerBackThroughoutAWeek) {
    const struct {
        bool firstLaunch, connected, noLives;
        std::string shown;
    } cases[] = {
        {false, true, false, "1 after 24 h, 4 after 30 h, 2 after 72 h, 3 after 168 h, "},
        {false, false, false, "4 after 30 h, 2 after 72 h, 3 after 168 h, "},
        {false, false, true, "0 after 3 h, 4 after 30 h, 2 after 72 h, 3 after 168 h, "},
        {true, true, true, ""},
    };
    for (const auto& [firstLaunch, connected, noLives, shown] : cases) {
        // A new device for each case, so that the text, the badge and the start of the hours begin
        // afresh.
        setSingle<ILocalNotifications>(std::make_unique<NotedNotifications>());
        connected ? _player.logIn() : _player.logOut();
        {
            ApplicationService services({}, {.date = 0, .version = "1", .deviceSeed = 0.5, .isNow = firstLaunch});
            EnergyModel energy(services.db);
            energy.setConfig(EnergyConfig());
            ASSERT_TRUE(runUntil([&] { return energy.ready(); }));
            LocalNotificationsModel notifications(services, energy);
            notifications.setNextTreasureHunt(Clock::time() + 30 * 3'600'000.0);
            // Spends lives until consume() refuses, which leaves none.
            while (noLives && energy.consume()) {
            }
            // Comes before the end of the scope, while the model and the services it refers to
            // still exist.
            single<EventLoop>().disposeRunning();
        } // the game is closed
        EXPECT_EQ(week(), shown);
        EXPECT_EQ(device().badge, firstLaunch ? 1u : 0u);
    }
}

// Each start plans anew, and knows the lives only after everything else.
TEST_F(LocalNotificationsModelTest, TellOfLivesThatWereGoneBeforeTheStart) {
    for (int start = 0; start < 2; ++start) {
        ApplicationService services({}, {.date = 0, .version = "1", .deviceSeed = 0.5, .isNow = false});
        EnergyModel energy(services.db);
        // Built before the energy has its configuration, so it has to notice by itself when the
        // lives become known. In the second start they are already 0 and consume() fails at once,
        // so no spending can tell it.
        LocalNotificationsModel notifications(services, energy);
        energy.setConfig(EnergyConfig());
        ASSERT_TRUE(runUntil([&] { return energy.ready(); }));
        ASSERT_TRUE(start == 0 || energy.amount() == 0);
        while (energy.consume()) {
        }
        finish(services.db.energy.getEnergyTransactions()); // it comes after what was stored
        single<EventLoop>().disposeRunning();
    }
    EXPECT_TRUE(week().starts_with("0 ")) << device().shown;
}

} // namespace
