#include "ui/PlayedGame.h"

#include <cstdlib>

namespace {

using RandomPlayTest = PlayedGame;

// STEPS=5000 and SEED=17 try it longer, or again.
TEST_F(RandomPlayTest, AlwaysEndsOnAScreenThatAnswers) {
    SCOPED_TRACE("seed " + std::to_string(_seed));
    const int steps = std::getenv("STEPS") ? std::atoi(std::getenv("STEPS")) : 20;
    Main game("");
    game.start();
    for (int step = 1; step <= steps; ++step) {
        doAnything(game);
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
