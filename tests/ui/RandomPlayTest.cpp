#include "ui/PlayedGame.h"

#include "view/ApplicationView.h"
#include "view/components/buttons/Button.h"

#include <cstdlib>
#include <random>

namespace {

class RandomPlayTest : public PlayedGame {
protected:
    bool chance(double chance) { return _random.next() < chance; }

    void doSomething(Main& game) {
        const auto buttons = findOnStage<Button>();
        if (chance(0.02)) {
            game.restart();
        } else if (chance(0.05)) {
            chance(0.5) ? openScreen(360, 640) : openScreen(640, 360);
        } else if (chance(0.05)) {
            single<Screen>().deactivatedSignal.call();
            wait(100ms);
            single<Screen>().activatedSignal.call();
        } else if (!buttons.empty() && chance(0.7)) {
            tap(*buttons[_random.index(buttons.size())]);
        } else {
            const Stage& stage = single<Screen>().stage();
            single<Screen>().tap({_random.next() * stage.width(), _random.next() * stage.height()});
        }
        wait(chance(0.3) ? 1500ms : 100ms);
    }

    // One screen is there, whole, and takes touches.
    static bool answers() {
        const auto screens = findOnStage<ScreenView>();
        const auto views = findOnStage<ApplicationView>();
        return screens.size() == 1 && screens[0]->alpha() == 1 && screens[0]->touchable() && views.size() == 1 &&
               views[0]->touchable();
    }

    std::uint64_t _seed =
        std::getenv("SEED") ? std::strtoull(std::getenv("SEED"), nullptr, 10) : std::random_device()();
    SeededRandom _random{_seed};
};

// STEPS=5000 and SEED=17 try it longer, or again.
TEST_F(RandomPlayTest, AlwaysEndsOnAScreenThatAnswers) {
    SCOPED_TRACE("seed " + std::to_string(_seed));
    const int steps = std::getenv("STEPS") ? std::atoi(std::getenv("STEPS")) : 20;
    Main game("");
    game.start();
    for (int step = 1; step <= steps; ++step) {
        doSomething(game);
        if (step % 10 == 0) {
            if (!playUntil(answers)) {
                savePicture("stuck");
                FAIL() << "after " << step << " steps\n" << _log.text();
            }
        }
    }
    EXPECT_EQ(_log.count("FATAL"), 0u) << _log.text();
}

} // namespace
