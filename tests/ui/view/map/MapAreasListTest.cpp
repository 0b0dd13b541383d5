/*
 * Scrolls a list of five blank areas by touch and by focus() and compares its position with the
 * place where it ought to stand. In portrait an area fits the screen and the list settles on one;
 * in landscape an area is higher than the screen and the list stays where it was left. The loop is
 * turned by hand, so a touch is followed by turn(), and a scroll gets its time from wait().
 */
#include "view/map/MapAreasList.h"

#include "display/Screen.h"
#include "display/Stage.h"
#include "support/ManualLoop.h"
#include "view/map/AreaView.h"

#include <cmath>
#include <functional>
#include <gtest/gtest.h>

namespace {

// Five areas, of which each takes 1412 units on a portrait screen 2700 high.
class MapAreasListTest : public testing::Test, public Disposable {
protected:
    MapAreasListTest() {
        std::vector<std::shared_ptr<UIElement>> items;
        for (int i = 0; i < 5; ++i) {
            items.push_back(create<UIElement>());
            items.back()->setSize(AreaView::WIDTH, AreaView::HEIGHT);
        }
        _list = create<MapAreasList>(items);
        single<Screen>().stage().addChild(_list);
        turn(1536, 2700);
    }

    void turn(double width, double height) {
        single<Screen>().stage().setSize(width, height);
        _list->setSize(width, height);
    }
    // At so many units a second, and lets go at once or after a rest.
    void drag(double distance, double speed, Timers::Delay rest = 0ms) {
        double y = 1000;
        single<Screen>().touch(TouchPhase::BEGAN, {700, y});
        _loop.turn();
        // Moves every 20 ms, fifty times a second: 500 units a second are 10 a step, and 300 units
        // take 30 steps. The clamp lands the last step exactly on the end; without it y could jump
        // past and the loop would not stop.
        for (const double end = y + distance; y != end;) {
            const double step = speed / 50;
            y = distance > 0 ? std::min(end, y + step) : std::max(end, y - step);
            _loop.time().advance(20);
            single<Screen>().touch(TouchPhase::MOVED, {700, y});
            _loop.turn();
        }
        // After a rest the finger no longer moves when it lifts, so the distance decides. Without
        // one the speed still counts.
        _loop.wait(rest);
        single<Screen>().touch(TouchPhase::ENDED, {700, y});
        _loop.turn();
    }
    // Counts the callbacks.
    MapAreasList::FocusOptions scroll() {
        // The fixture is a Disposable so that its own lifetime can go with a callback that uses
        // this.
        return {.animate = true, .onFocused = {lifetime(), [this] { ++_timesFocused; }}};
    }

    // Where the list stands with that item in the middle.
    static double centered(int item) { return item * 1412 + 676 - 1350; }

    ManualLoop _loop;
    std::shared_ptr<MapAreasList> _list;
    int _timesFocused = 0;
};

TEST_F(MapAreasListTest, SettlesOnAnAreaThatFitsTheScreen) {
    _list->focus(2, 0, {});
    EXPECT_EQ(_list->position(), centered(2));
    // The drags build on one another. From 2150, 300 units are less than half an area (706), so
    // item 2 comes back; 900 are more, and item 3 is taken. The last two are short but fast, and
    // their direction is enough to change the item.
    const struct {
        double distance, speed;
        Timers::Delay rest;
        int item;
    } drags[] = {{-300, 500, 100ms, 2}, {-900, 3000, 100ms, 3}, {100, 1500, 0ms, 2}, {-60, 1500, 0ms, 3}};
    for (const auto& [distance, speed, rest, item] : drags) {
        drag(distance, speed, rest);
        _loop.wait(1s);
        EXPECT_EQ(_list->position(), centered(item)) << distance;
    }
}

TEST_F(MapAreasListTest, StaysWhereItIsLeftWhenAreasAreHigherThanTheScreen) {
    turn(2700, 1536);
    _list->focus(2, 300, {}); // the level's button comes to the middle
    const double height = std::floor(2700 / AreaView::ASPECT_RATIO) + 60;
    // The 300 units belong to an area of the size WIDTH and grow with it to 2700. 768 is half the
    // height of the screen.
    EXPECT_NEAR(_list->position(), 2 * height + 300 * 2700 / AreaView::WIDTH - 768, 0.01);
    const double before = _list->position();
    drag(-250, 500, 100ms);
    _loop.wait(1s);
    EXPECT_EQ(_list->position(), before + 250);
}

TEST_F(MapAreasListTest, KeepsTheLevelInSightWhenTheScreenTurns) {
    turn(2700, 1536);
    _list->focus(2, 300, {});
    const double level = _list->position();
    turn(1536, 2700);
    // In portrait the whole area is centred and the 300 units don't show in the position. The list
    // must still remember them to find the same level after the next turn.
    EXPECT_EQ(_list->position(), centered(2));
    turn(2700, 1536);
    EXPECT_EQ(_list->position(), level);

    drag(-250, 500, 100ms); // the player looks at something else
    _loop.wait(1s);
    turn(2700, 1500);
    // The screen has become 36 units lower, so its middle lies 18 units higher. To keep the same
    // spot there, the position grows by 18.
    EXPECT_NEAR(_list->position(), level + 250 + 18, 1);
}

TEST_F(MapAreasListTest, GoesOnWhateverComesBetween) {
    const std::function<void()> disturbances[] = {[] {}, [this] { turn(2700, 1536); }, [this] { drag(500, 5000); },
        [this] { _list->focus(0, 0, {}); }, [this] { _list->focus(3, 0, scroll()); }};
    int expected = 0;
    for (const auto& disturb : disturbances) {
        // The second disturbance leaves the screen in landscape, so a round begins by turning it
        // back.
        turn(1536, 2700);
        _list->focus(4, 0, {});
        single<Screen>().touch(TouchPhase::BEGAN, {700, 1000}); // a finger that was there before
        _loop.turn();
        _list->focus(1, 0, scroll());
        ++expected;
        _loop.wait(500ms);
        disturb();
        _loop.wait(2s);
        single<Screen>().touch(TouchPhase::ENDED, {700, 1000});
        _loop.turn();
        EXPECT_TRUE(_list->touchable());
    }
    // Five rounds expect one callback each, also when something cut into the scroll. The last
    // disturbance asks for one of its own, which makes 6.
    EXPECT_EQ(_timesFocused, expected + 1);
}

} // namespace
