/*
 * Scrolls lists of 300-unit rows in a 1000-unit window and checks which items are bound, where the
 * list comes to rest and how touches move it. The fixture puts a list on the shared screen's
 * stage, drag plays a finger on that screen, and a hand-driven loop moves time on between the
 * touches. The rows report back through a counter in the fixture and through the item number they
 * hold, which shown collects.
 */
#include "view/components/list/SnapableListView.h"

#include "display/Screen.h"
#include "display/Stage.h"
#include "display/TouchEvent.h"
#include "support/ManualLoop.h"

#include <gtest/gtest.h>
#include <numeric>
#include <set>

namespace {

struct Row : UIElement {
    // Counts a row that is used again for another item as well as a new one, so the counter tells
    // how much work a scroll costs.
    void setData(int number) {
        item = number;
        ++*bindings;
    }
    explicit Row(int* counter) : bindings(counter) {}

    int item = -1;
    int* bindings;
};

// A window of 1000 on rows of 300.
class ListViewTest : public testing::Test {
protected:
    template <class List = ListView>
    std::shared_ptr<List> makeList(int count, ListView::Options options = {.itemSize = 300}) {
        auto list = create<List>(options);
        std::vector<int> items(count);
        std::iota(items.begin(), items.end(), 0);
        list->setItems(items, [this] { return create<Row>(&_bindings); });
        list->setSize(500, 1000);
        single<Screen>().stage().addChild(list);
        // The first fill has bound its rows by now. Starting again at zero leaves just the
        // bindings that a test causes itself.
        _bindings = 0;
        return list;
    }

    // The items that are shown, from the first to the last.
    static std::string shown(const ListView& list) {
        // The set sorts by item number, so the result doesn't depend on the order in which the
        // rows stand among the children.
        std::set<int> items;
        for (const auto& row : static_cast<const Container&>(*list.children().back()).children()) {
            items.insert(static_cast<const Row&>(*row).item);
        }
        std::string text;
        for (const int item : items) {
            text += std::to_string(item) + " ";
        }
        return text;
    }

    // In steps of a frame each, upwards when it is negative.
    void drag(double step, int steps, Timers::Delay rest = 0ms) {
        Screen& screen = single<Screen>();
        Point finger{250, 500};
        screen.touch(TouchPhase::BEGAN, finger);
        _loop.advance(FRAME);
        for (int i = 0; i < steps; ++i) {
            finger.y += step;
            screen.touch(TouchPhase::MOVED, finger);
            _loop.advance(FRAME);
        }
        // A rest before the finger lifts takes the speed out of the drag. Without it the same
        // movement ends as a flick.
        _loop.wait(rest);
        screen.touch(TouchPhase::ENDED, finger);
        _loop.advance(FRAME);
    }

    static constexpr Timers::Delay FRAME = 1000ms / 60.0;

    ManualLoop _loop;
    int _bindings = 0;
};

TEST_F(ListViewTest, BindsOnlyTheRowsThatComeIntoSight) {
    const auto list = makeList(10'000);
    EXPECT_EQ(shown(*list), "0 1 2 3 ");
    list->setPosition(450);
    // The window now spans 450 to 1450. Row 0 ends at 300 and row 4 begins at 1200, so one row
    // changes and one binding is enough.
    EXPECT_EQ(shown(*list), "1 2 3 4 ");
    EXPECT_EQ(_bindings, 1);
    list->setPosition(1e9);
    EXPECT_EQ(shown(*list), "9996 9997 9998 9999 ");
    EXPECT_EQ(list->position(), 10'000 * 300 - 1000);
}

TEST_F(ListViewTest, ShowsAGridWithPaddings) {
    const auto list =
        makeList(7, {.itemSize = 300, .gridSize = 2, .paddingFirst = 50, .paddingLast = 30, .spacing = 20});
    // Seven items in two columns make four lines, with three spacings between them: 1340 in all.
    EXPECT_EQ(list->contentSize(), 50 + 4 * 300 + 3 * 20 + 30);
    // The fourth line begins at 50 + 3 * 320 = 1010, just below the window. At the far end,
    // position 340, the first line still shows its last 10 units, so all seven items are in sight.
    EXPECT_EQ(shown(*list), "0 1 2 3 4 5 ");
    list->setPosition(1e9);
    EXPECT_EQ(shown(*list), "0 1 2 3 4 5 6 ");
    EXPECT_EQ(list->position(), list->contentSize() - 1000);
}

TEST_F(ListViewTest, FollowsTheFingerAndGlidesAfterAFlick) {
    const auto list = makeList(50);
    drag(-20, 5, 200ms);
    _loop.wait(1s);
    EXPECT_NEAR(list->position(), 100, 1);
    drag(-20, 5);
    _loop.wait(1s);
    // The first 100 are left from the slow drag, the second 100 are the finger's way, and the
    // glide adds about ten more steps of 20.
    EXPECT_NEAR(list->position(), 100 + 100 + 10 * 20, 5);
}

TEST_F(ListViewTest, IsNotThrownByAClickOrByATouchThatTheSystemTakesAway) {
    const auto list = makeList(50);
    Screen& screen = single<Screen>();
    screen.touch(TouchPhase::BEGAN, {250, 500});
    for (const double y : {499, 498}) { // both have waited for the same frame
        // One unit in 0.005 ms would be an enormous speed if it were taken at its word, and the
        // list would fly off.
        _loop.advance(0.005ms);
        screen.touch(TouchPhase::MOVED, {250, y});
    }
    _loop.advance(0.005ms);
    screen.touch(TouchPhase::ENDED, {250, 498});
    _loop.wait(1s);
    EXPECT_LT(list->position(), 20);

    list->setPosition(0);
    // This touch is made by hand and told to its receivers directly, so that it can end in a
    // cancel instead of ENDED. The list keeps the 60 units from 500 to 440 and doesn't glide.
    Touch touch(0, TouchPhase::BEGAN, {250, 500}, *list);
    const auto tell = [&] { TouchEvent({touch}).tell(touch.receivers()); };
    tell();
    for (const double y : {480, 460, 440}) {
        _loop.advance(FRAME);
        touch.advance(TouchPhase::MOVED, {250, y}, 0);
        tell();
    }
    touch.cancel();
    tell();
    _loop.wait(1s);
    EXPECT_EQ(list->position(), 60);
}

TEST_F(ListViewTest, SettlesOnAnItem) {
    const auto list = makeList<SnapableListView>(5, {.itemSize = 600});
    // Item i stands in the middle at 600 * i + 300 - 500, which gives 400 for item 1 and 1000 for
    // item 2. Both drags cover 10 units, so speed alone decides between them.
    list->setPosition(400); // item 1 in the middle
    drag(-5, 2, 200ms);
    _loop.wait(1s);
    EXPECT_EQ(list->position(), 400) << "a small slow drag goes back";
    drag(-5, 2);
    _loop.wait(1s);
    EXPECT_EQ(list->position(), 1000) << "a flick goes on";
}

} // namespace
