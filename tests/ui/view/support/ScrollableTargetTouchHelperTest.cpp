/*
 * Sends touches through the screen to a list and compares what the helper reports about them. Its
 * three delegates write into one string, so the order of the reports is checked along with their
 * numbers. Each case is one finger that goes down, may move, rests and lifts.
 */
#include "view/support/ScrollableTargetTouchHelper.h"
#include "display/Quad.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "support/ManualLoop.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

TEST(ScrollableTargetTouchHelper, TellsScrollsFromClicks) {
    ManualLoop loop;
    const auto list = create<Quad>(200, 200);
    single<Screen>().stage().addChild(list);
    ScrollableTargetTouchHelper helper(*list);
    std::string log;
    // Leaves a space after each number, which is why some expected texts end with one.
    const auto number = [](double value) { return std::to_string(std::lround(value)) + " "; };
    helper.clickedDelegate.addFunction({list->lifetime(), [&] { log += "click"; }});
    helper.scrollPerformedDelegate.addFunction({list->lifetime(),
        [&](Point movement, Point distance) { log += "by " + number(movement.y) + "to " + number(distance.y); }});
    helper.scrollEndedDelegate.addFunction(
        {list->lifetime(), [&](Point movement, std::optional<Point> speed, double seconds) {
             log += "end " + number(movement.y) + "in " + number(1000 * seconds) +
                    (speed ? "at " + number(speed->y) : "at once");
         }});

    // Any move makes it a scroll, even one by 0, and a scroll goes on beyond the list's 200 units.
    // At the end the last step is told with its sign turned: -20 becomes 20, and 20 in 40 ms is a
    // speed of 500 per second. Without rest there is no speed.
    const struct {
        std::vector<double> ys; // of the finger
        Timers::Delay rest; // before it lifts
        std::string log;
    } cases[] = {
        {{100}, 0ms, "click"},
        {{100, 100}, 0ms, "by 0 to 0 end 0 in 0 at once"},
        {{100, 110, 90}, 40ms, "by 10 to 10 by -20 to -10 end 20 in 40 at 500 "},
        {{100, 300}, 0ms, "by 200 to 200 end -200 in 0 at once"},
    };
    for (const auto& [ys, rest, expected] : cases) {
        log.clear();
        for (std::size_t i = 0; i < ys.size(); ++i) {
            single<Screen>().touch(i == 0 ? TouchPhase::BEGAN : TouchPhase::MOVED, {10, ys[i]});
            loop.turn();
        }
        // Passes between the last move and the lifting, and so becomes the time reported at the
        // end.
        loop.advance(rest);
        single<Screen>().touch(TouchPhase::ENDED, {10, ys.back()});
        loop.turn();
        EXPECT_EQ(log, expected);
    }
}

} // namespace
