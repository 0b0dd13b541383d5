/*
 * Queues touches on the screen, runs one turn of the loop and compares who heard what, in which
 * order. `listen` makes an object write its name and the phase into `_notes`, and `notesOf` queues
 * touches, turns the loop once and returns the notes of that turn. The red box, the blue box and
 * its group are built for each test, and what a test expects follows from where they lie.
 * Listeners hang on the lifetime of `_listener`, so they end with the fixture.
 */
#include "display/Quad.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/TouchEvent.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "support/ManualLoop.h"
#include "support/printGeometry.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace {

// A red box on the left and a blue one in a group on the right, each 100 units wide. Everybody notes what he hears.
class TouchTest : public testing::Test {
protected:
    TouchTest() {
        // Blue covers 200 to 300 across and 0 to 100 down, so BLUE at (250, 50) is its middle,
        // (50, 50) in its own coordinates.
        _blue->setX(200);
        _group->addChild(_blue);
        _stage.addChild(_red);
        _stage.addChild(_group);
        listen(*_red, "red");
        listen(*_blue, "blue");
        listen(*_group, "group");
        listen(_stage, "stage");
    }

    void listen(DisplayObject& object, const std::string& name) {
        object.touchSignal().addFunction(
            {_listener.lifetime(), [this, &object, name](TouchEvent& event) {
                 // Null when no touch is on the object any more, which is noted as "left".
                 // Otherwise the phase is an index into PHASES, so the names must stand in the
                 // order of the enum.
                 const Touch* const touch = event.touch(object);
                 constexpr const char* PHASES[] = {"hover", "began", "moved", "ended"};
                 _notes += name + " " + (touch ? PHASES[static_cast<int>(touch->phase())] : "left") + ", ";
             }});
    }

    // What is heard in a turn with these touches.
    std::string notesOf(std::initializer_list<std::pair<TouchPhase, Point>> touches) {
        for (const auto& [phase, position] : touches) {
            _screen.touch(phase, position);
        }
        // Cleared after queueing and before the turn, so only what the turn itself delivers is
        // returned. An empty list delivers what a test has queued by other means.
        _notes.clear();
        _loop.turn();
        return _notes;
    }

    ManualLoop _loop;
    Screen& _screen = single<Screen>();
    // Taken from `_screen`, so it has to be declared after it.
    Stage& _stage = _screen.stage();
    std::shared_ptr<Quad> _red = create<Quad>(100, 100);
    std::shared_ptr<Quad> _blue = create<Quad>(100, 100);
    std::shared_ptr<Container> _group = create<Container>();
    Disposable _listener;
    std::string _notes;
};

constexpr Point RED{50, 50};
constexpr Point BLUE{250, 50};
constexpr Point NOTHING{500, 500};

using enum TouchPhase;

TEST_F(TouchTest, ReachesTheTargetAndThenItsAncestors) {
    EXPECT_EQ(notesOf({{BEGAN, BLUE}}), "blue began, group began, stage began, ");
    // Both moves fall into one turn and are heard as one. The touch stays with blue, where it
    // began, although it is now over red.
    EXPECT_EQ(notesOf({{MOVED, NOTHING}, {MOVED, RED}, {ENDED, RED}}),
        "blue moved, group moved, stage moved, blue ended, group ended, stage ended, ");
    // Where no child is hit, the stage itself is the target. Moves and an end without a beginning,
    // as in the last check, are heard by nobody.
    EXPECT_EQ(notesOf({{BEGAN, NOTHING}, {ENDED, NOTHING}}), "stage began, stage ended, ");
    EXPECT_EQ(notesOf({{MOVED, RED}, {ENDED, RED}}), "");
}

TEST_F(TouchTest, KeepsItsReceiversWhateverBecomesOfThem) {
    notesOf({{BEGAN, BLUE}});
    _blue->removeFromParent(false);
    // The receivers are settled when the touch begins: blue has no parent now, yet group and stage
    // still hear after it.
    EXPECT_EQ(notesOf({{MOVED, RED}}), "blue moved, group moved, stage moved, ");
    _blue->dispose();
    // A disposed object drops out, and its former ancestors go on hearing.
    EXPECT_EQ(notesOf({{ENDED, RED}}), "group ended, stage ended, ");
}

TEST_F(TouchTest, CanBeStopped) {
    _red->touchSignal().addFunction({_listener.lifetime(), [](TouchEvent& event) { event.stop(); }});
    // Added behind the listener that stops the event, so it shows that stopping silences later
    // listeners of the same object as well as the ancestors.
    listen(*_red, "late");
    EXPECT_EQ(notesOf({{BEGAN, RED}}), "red began, ");
}

TEST_F(TouchTest, IsATapOnlyWhereItBegan) {
    // Hands a window event straight to the signal of the loop, so no real window has to change.
    const auto minimise = [&](std::uint8_t change) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = change;
        single<EventLoop>().systemEventSignal.call(event);
    };
    // The ways a touch on blue can end: at (299, 99), just inside its far corner, it is a tap; on
    // red it is not; and a window that is minimised and restored ends it without a release and
    // without a tap.
    const std::pair<std::function<void()>, bool> ends[] = {
        {[&] {
             _screen.touch(ENDED, {299, 99});
         },
            true},
        {[&] { _screen.touch(ENDED, RED); }, false},
        {[&] { minimise(SDL_WINDOWEVENT_MINIMIZED), minimise(SDL_WINDOWEVENT_RESTORED); }, false},
    };
    bool tapped = false;
    // Overwritten at each event the group hears, so after the turn it holds the answer for the end
    // of the touch. The touch is on blue, but it counts as a tap for the group too.
    _group->touchSignal().addFunction(
        {_listener.lifetime(), [&](TouchEvent& event) { tapped = event.tap(*_group) != nullptr; }});
    for (const auto& [end, isTap] : ends) {
        EXPECT_EQ(notesOf({{BEGAN, BLUE}}), "blue began, group began, stage began, ");
        end();
        EXPECT_EQ(notesOf({}), "blue ended, group ended, stage ended, ");
        EXPECT_EQ(tapped, isTap) << &end - &ends[0].first;
    }
}

TEST_F(TouchTest, TellsWhenTheMouseLeaves) {
    EXPECT_EQ(notesOf({{HOVER, RED}}), "red hover, stage hover, ");
    // Those under the mouse hear first, then those it has left. The stage is under it both times
    // and so never hears "left".
    EXPECT_EQ(notesOf({{HOVER, BLUE}}), "blue hover, group hover, stage hover, red left, ");
    EXPECT_EQ(notesOf({{HOVER, NOTHING}}), "stage hover, blue left, group left, ");
}

TEST_F(TouchTest, KnowsPositionsAndTimes) {
    notesOf({{BEGAN, BLUE}});
    // 30 milliseconds here are the 0.03 seconds that the touch tells below.
    _loop.time().advance(30);
    _blue->touchSignal().addFunction({_listener.lifetime(), [&](TouchEvent& event) {
                                          const Touch& touch = event.touches().at(0);
                                          EXPECT_EQ(&touch.target(), _blue.get());
                                          EXPECT_DOUBLE_EQ(touch.time(), 0.03);
                                          EXPECT_EQ(touch.position(*_blue), Point(60, 70));
                                          EXPECT_EQ(touch.previousPosition(*_blue), Point(50, 50));
                                          EXPECT_EQ(touch.previousPosition(), BLUE);
                                      }});
    // One turn, so the listener sees the last position, (260, 70), which is (60, 70) within blue.
    // The previous position is that of the turn before, not the (0, 0) passed on the way.
    notesOf({{MOVED, {0, 0}}, {MOVED, {260, 70}}});
}

TEST_F(TouchTest, HitsTheTopmostThatCanBeTouched) {
    const auto cover = create<Quad>(1000, 1000);
    // Fully transparent and still hit: only `setTouchable` and `setVisible` take it out of the
    // way.
    cover->setAlpha(0);
    _stage.addChild(cover);
    // Each case builds on the ones before, so the cover stays invisible from the third on. A clip
    // 240 wide cuts off x = 250, one 260 wide keeps it. Scaled by 0 the group has no area, and by
    // -1 blue lies above the top edge, at y from -100 to 0.
    const std::pair<std::function<void()>, DisplayObject*> cases[] = {
        {[&] {}, cover.get()},
        {[&] { cover->setTouchable(false); }, _blue.get()},
        {[&] { cover->setTouchable(true), cover->setVisible(false); }, _blue.get()},
        {[&] {
             _group->setClip(Rectangle{0, 0, 240, 100});
         },
            &_stage},
        {[&] {
             _group->setClip(Rectangle{0, 0, 260, 100});
         },
            _blue.get()},
        {[&] { _group->setScaleY(0); }, &_stage},
        {[&] { _group->setScaleY(-1); }, &_stage},
    };
    for (const auto& [change, target] : cases) {
        change();
        EXPECT_EQ(_stage.hitTest(BLUE), target) << &change - &cases[0].first;
    }
    _group->setScaleY(1);
    EXPECT_TRUE(_stage.isTouchOver(*_group, BLUE));
    cover->setVisible(true);
    // The point is still within the group, but the cover now lies on top and takes the touch.
    EXPECT_FALSE(_stage.isTouchOver(*_group, BLUE));
}

TEST_F(TouchTest, GoesToTheOverlayFirst) {
    const auto box = create<Quad>(100, 100); // in pixels, of which the window has 1080 in a row
    _screen.overlay().addChild(box);
    listen(*box, "box");
    // The box ends somewhere between 120 and 150 units of the stage. Once begun in the box, the
    // touch stays there, and the stage hears nothing of it.
    EXPECT_EQ(notesOf({{BEGAN, {120, 120}}, {ENDED, {150, 150}}}), "box began, box ended, ");
    EXPECT_EQ(notesOf({{BEGAN, {150, 20}}}), "stage began, ");
}

// Real fingers, with the mouse events that the system makes of them.
TEST_F(TouchTest, FollowsOneFinger) {
    // SDL gives finger positions as fractions of the window, hence the division by the size of the
    // stage. The same event is then refilled as the mouse button that SDL derives from a touch,
    // marked by SDL_TOUCH_MOUSEID.
    const auto finger = [](unsigned type, int id, Point position) {
        SDL_Event event{};
        event.type = type;
        event.tfinger.fingerId = id;
        event.tfinger.x = static_cast<float>(position.x / single<Screen>().stage().width());
        event.tfinger.y = static_cast<float>(position.y / single<Screen>().stage().height());
        single<EventLoop>().systemEventSignal.call(event);
        event.type = type == SDL_FINGERDOWN ? SDL_MOUSEBUTTONDOWN : SDL_MOUSEBUTTONUP;
        event.button.which = SDL_TOUCH_MOUSEID;
        event.button.button = SDL_BUTTON_LEFT;
        single<EventLoop>().systemEventSignal.call(event);
    };
    finger(SDL_FINGERDOWN, 5, RED);
    // Finger 6 comes while finger 5 is down and is ignored, down and up. If the derived mouse
    // events counted, more would be heard than one "began".
    finger(SDL_FINGERDOWN, 6, BLUE);
    finger(SDL_FINGERUP, 6, BLUE);
    EXPECT_EQ(notesOf({}), "red began, stage began, ");
    finger(SDL_FINGERUP, 5, RED);
    // Finger 5 is up by now, so the same finger 6 is followed.
    finger(SDL_FINGERDOWN, 6, BLUE);
    EXPECT_EQ(notesOf({}), "red ended, stage ended, blue began, group began, stage began, ");
}

} // namespace
