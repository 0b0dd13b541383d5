/*
 * Checks how preset animations take an object out of its state and bring it back, with time moved
 * by a ManualLoop. state() packs six properties into one array, so that a whole pose is compared
 * at once. _ends counts the calls of the shared _onDone, and std::exchange reads the count and
 * clears it for the next step.
 */
#include "view/animations/DisplayObjectAnimation.h"
#include "display/Quad.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "view/animations/ScaleJumpEffect.h"

#include <array>
#include <cmath>
#include <gtest/gtest.h>

namespace {

using State = std::array<double, 6>;

class DisplayObjectAnimationTest : public testing::Test {
protected:
    State state() const {
        // The angle is rounded to whole degrees because the way through radians would seldom give
        // exactly -60.
        return {_star->x(), _star->y(), _star->scaleX(), _star->scaleY(), _star->alpha(),
            std::round(_star->rotation() * 180 / std::numbers::pi)};
    }

    RecordedLog _log;
    ManualLoop _loop;
    std::shared_ptr<Quad> _star = create<Quad>(10, 10);
    int _ends = 0;
    // Has to stand below _star, whose lifetime it takes.
    Callback<> _onDone{_star->lifetime(), [this] { ++_ends; }};
};

TEST_F(DisplayObjectAnimationTest, BringsAnObjectToItsState) {
    const State start{512, 189, 1, 1, 1, 0};
    _star->setPosition(start[0], start[1]);
    const struct {
        const AnimationPresetVO& preset;
        State atOnce;
        Timers::Delay time;
    } cases[] = {
        {AnimationsLibrary::showStar1, {112, 39, 8, 8, 0, -60}, 650ms},
        {AnimationsLibrary::fadeInWithScaleDown, {512, 189, 3, 3, 0, 0}, 350ms},
    };
    for (const auto& [preset, atOnce, time] : cases) {
        DisplayObjectAnimation animation(preset);
        // Waits half a second, yet the first pose has to be there at once. For showStar1 the end
        // must come after 1130 ms (480 + 650) and by 1170 ms.
        animation.play(_star, 0.5, _onDone);
        _loop.wait(480ms);
        EXPECT_EQ(state(), atOnce) << "also while it waits";
        _loop.wait(time);
        EXPECT_EQ(_ends, 0);
        _loop.wait(40ms);
        EXPECT_EQ(std::exchange(_ends, 0), 1);
        EXPECT_EQ(state(), start);
    }
}

TEST_F(DisplayObjectAnimationTest, CanBeUndoneAtAnyTime) {
    _star->setAlpha(0.7);
    DisplayObjectAnimation animation(AnimationsLibrary::showStar1);
    animation.play(_star, 0, _onDone);
    _loop.wait(100ms);
    animation.reset();
    _loop.wait(1s);
    // The alpha of 0.7 shows that reset brings back the object's own values and not defaults.
    EXPECT_EQ(state(), State({0, 0, 1, 1, 0.7, 0}));
    EXPECT_EQ(_ends, 0);

    animation.play(_star);
    EXPECT_EQ(_log.count("WARN"), 0u);
    animation.play(_star);
    EXPECT_EQ(_log.count("Cannot play the same animation twice!"), 1u);

    const auto other = create<Quad>(10, 10);
    DisplayObjectAnimation twice(AnimationsLibrary::fadeInWithScaleDown);
    twice.play(other, 0, _onDone);
    _loop.wait(300ms);
    // Takes the animation over to another object. The first play would end at about 350 ms and
    // this one at about 650 ms, so nothing is told at 600 ms and one end at 700 ms.
    twice.play(_star, 0, _onDone);
    _loop.wait(300ms); // the first one has ended
    EXPECT_EQ(_ends, 0);
    _loop.wait(100ms);
    EXPECT_EQ(std::exchange(_ends, 0), 1);
}

TEST_F(DisplayObjectAnimationTest, HasAShortFormForABounce) {
    _star->setScale(0.8);
    ScaleJumpEffect::play(*_star, {.scale = 1.5, .seconds = 0.3, .baseScale = 0.8}, _onDone);
    _loop.wait(100ms);
    // The peak is 0.8 * 1.5 = 1.2, reached after a third of the 0.3 seconds.
    EXPECT_NEAR(_star->scaleX(), 1.2, 1e-6);
    EXPECT_EQ(_ends, 0);
    _loop.wait(240ms);
    EXPECT_EQ(_star->scaleY(), 0.8);
    EXPECT_EQ(_ends, 1);
}

} // namespace
