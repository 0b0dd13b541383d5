#include "ui/PlayedGame.h"

#include "runtime/Device.h"
#include "view/MainMenuView.h"

#include <cstdio>

namespace {

class RestartTest : public PlayedGame {
protected:
    RestartTest() { openScreen(180, 320); } // a small picture is drawn fast
};

// RESTARTS=100 tries it longer, and tells the memory that each tenth one takes.
TEST_F(RestartTest, LeadsToTheMenuFromAnyMoment) {
    const char* wanted = std::getenv("RESTARTS");
    const int restarts = wanted ? std::atoi(wanted) : 4;
    Main game({});
    game.start();
    for (int i = 1; i <= restarts; ++i) {
        if (i % 2 == 0) {
            ASSERT_TRUE(waitFor<MainMenuView>());
            tapMainButton();
        }
        const Timers::Delay time = 20ms * (2 + _random.index(100));
        SCOPED_TRACE(std::to_string(i) + ". restart, after so many ms: " + std::to_string(time.count()));
        wait(time);
        game.restart();
        wait(20ms);
        EXPECT_EQ(single<Screen>().stage().children().size(), 1u);
        EXPECT_FALSE(isShown<MainMenuView>());
        if (i % 10 == 0) {
            ASSERT_TRUE(waitFor<MainMenuView>());
            std::printf("%d restarts: %.0f MB\n", i, single<Device>().memoryInUse() / 1e6);
        }
    }
    ASSERT_TRUE(waitFor<MainMenuView>());
    EXPECT_EQ(_log.count("ERROR") + _log.count("FATAL"), 0u) << _log.text();
}

} // namespace
