#include "controller/Main.h"
#include "outside/OuterWorld.h"
#include "runtime/Device.h"
#include "runtime/Random.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "view/MainMenuView.h"
#include "view/components/buttons/StyleButton.h"

#include <cstdio>
#include <cstdlib>
#include <gtest/gtest.h>
#include <thread>

namespace {

class RestartTest : public testing::Test {
protected:
    RestartTest() { single<Screen>().open("Ember Pairs", 180, 320); }

    template <class Condition>
    bool playUntil(const Condition& condition) {
        for (int frame = 0; frame < 3000 && !condition(); ++frame) {
            _player.wait(20ms);
            std::this_thread::sleep_for(5ms); // files are read on other threads
        }
        return condition();
    }

    static bool menuIsThere() { return !findOnStage<MainMenuView>().empty(); }

    void tapPlay() {
        const StyleButton& play = *findOnStage<StyleButton>().front();
        single<Screen>().tap(play.localToGlobal({play.width() / 2, play.height() / 2}));
    }

    Player _player;
};

// RESTARTS=100 tries it longer, and tells the memory that each tenth one takes.
TEST_F(RestartTest, LeadsToTheMenuFromAnyMoment) {
    const char* wanted = std::getenv("RESTARTS");
    const int restarts = wanted ? std::atoi(wanted) : 4;
    const RecordedLog log;
    single<OuterWorld>();
    Main game({});
    game.start();
    for (int i = 1; i <= restarts; ++i) {
        if (i % 2 == 0) {
            ASSERT_TRUE(playUntil(menuIsThere));
            tapPlay();
        }
        const auto frames = 2 + single<IRandom>().index(100);
        SCOPED_TRACE(std::to_string(i) + ". restart, after so many frames: " + std::to_string(frames));
        for (std::size_t frame = 0; frame < frames; ++frame) {
            _player.wait(20ms);
            std::this_thread::sleep_for(2ms);
        }
        game.restart();
        _player.wait(20ms);
        EXPECT_EQ(single<Screen>().stage().children().size(), 1u);
        EXPECT_FALSE(menuIsThere());
        if (i % 10 == 0) {
            ASSERT_TRUE(playUntil(menuIsThere));
            std::printf("%d restarts: %.0f MB\n", i, single<Device>().memoryInUse() / 1e6);
        }
    }
    ASSERT_TRUE(playUntil(menuIsThere));
    EXPECT_EQ(log.count("ERROR") + log.count("FATAL"), 0u) << log.text();
}

} // namespace
