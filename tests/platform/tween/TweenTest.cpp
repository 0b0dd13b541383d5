/*
 * Checks how tweens move properties, give way to each other, end with their targets and follow
 * their curves. A property is a pair of a getter and a setter: the tween reads its start through
 * the one and writes through the other. Time moves by Tweens::advance(), and callbacks leave
 * letters in _notes, which show what was called and how often. The curves are tested on their own,
 * without a target.
 */
#include "runtime/Single.h"
#include "tween/Tweens.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

// Keeps whole positions, like the elements of the game's screens.
class Box : public Disposable {
public:
    double x() const { return _x; }
    // Cutting off the fraction makes the stored position differ from the one that was written, as
    // a tween will find.
    virtual void setX(double x) { _x = std::trunc(x); }
    double alpha() const { return _alpha; }
    void setAlpha(double alpha) { _alpha = alpha; }

private:
    double _x = 0;
    double _alpha = 1;
};

// The property X names the setter of Box, but the call is virtual and arrives here: a 2 is stored
// as 20.
class WideBox : public Box {
    void setX(double x) override { Box::setX(10 * x); }
};

constexpr auto X = tweenProperty<&Box::x, &Box::setX>;
constexpr auto ALPHA = tweenProperty<&Box::alpha, &Box::setAlpha>;

class TweenTest : public testing::Test {
protected:
    void advance(double seconds) { single<Tweens>().advance(seconds); }

    Callback<> note(char letter) {
        return {_listener.lifetime(), [this, letter] { _notes += letter; }};
    }

    // Empties the notes, so that each check sees what came since the one before.
    std::string takeNotes() { return std::exchange(_notes, {}); }

    Box _box;
    Disposable _listener;
    std::string _notes;
};

TEST_F(TweenTest, RunsFromWhereThePropertyIsWhenTheDelayIsOver) {
    tween(_box, {{X, 25}}, 1,
        {.delay = 0.5, .curve = "linear", .onStart = note('s'), .onStep = note('.'), .onDone = note('d')});
    advance(0.4);
    EXPECT_EQ(takeNotes(), "");
    // Set during the delay, so the tween must start from 15 and not from the 0 that was there when
    // it was made.
    _box.setX(15);

    // The first step ends 0.1 s after the delay: 15 + 0.1 * 10 = 16. The second comes to 20.5,
    // stored as 20. The last one is past the end and must neither write nor call anything.
    const std::pair<double, double> steps[] = {{0.2, 16}, {0.45, 20}, {0.45, 25}, {0.45, 25}};
    for (const auto& [seconds, x] : steps) {
        advance(seconds);
        EXPECT_EQ(_box.x(), x);
    }
    EXPECT_EQ(takeNotes(), "s...d");

    tween(_box, {{X, 3}}, 0, {.onDone = note('d')});
    // Even without a duration, nothing is written before the next advance().
    EXPECT_EQ(_box.x(), 25);
    advance(0.01);
    EXPECT_EQ(_box.x(), 3);
    EXPECT_EQ(takeNotes(), "d");
}

TEST_F(TweenTest, WritesThroughTheSettersOfSubclasses) {
    WideBox wide;
    tween(wide, {{X, 2}}, 1);
    advance(1);
    EXPECT_EQ(wide.x(), 20);
}

// The first tween runs from 0.2 s to 0.7 s. What of it is left beside a second one?
TEST_F(TweenTest, LosesItsPropertiesToNewerTweensOfTheSameTime) {
    Box other;
    const struct {
        std::string name;
        std::function<void()> second;
        double x, alpha;
        std::string notes;
    } cases[] = {
        {"all properties",
            [&] {
                // Runs from 0.3 s to 0.4 s, within the first one, and takes both properties. With
                // none left, the first tween goes without calling onDone.
                tween(_box, {{X, 7}, {ALPHA, 0.7}}, 0.1, {.delay = 0.3});
            },
            7, 0.7, ""},
        {"one property",
            [&] {
                // Overlaps in time but takes just X. The first goes on with ALPHA and still calls
                // onDone.
                tween(_box, {{X, 7}}, 0.6);
            },
            7, 0.5, "d"},
        {"just before",
            [&] {
                // Ends at 0.2 s, when the first begins. Touching is not overlapping, so the first
                // keeps X and writes last.
                tween(_box, {{X, 7}}, 0.2);
            },
            5, 0.5, "d"},
        {"just after",
            [&] {
                // Starts when the first has ended, so both run in full and this one writes last.
                tween(_box, {{X, 7}}, 0.2, {.delay = 0.7});
            },
            7, 0.5, "d"},
        {"another target",
            [&] {
                tween(other, {{X, 7}}, 0.6);
            },
            5, 0.5, "d"},
        {"free",
            [&] {
                // A free tween takes nothing from others, although the two overlap from 0.2 s to
                // 0.3 s.
                tween(_box, {{X, 7}}, 0.3, {.free = true});
            },
            5, 0.5, "d"},
        {"removed", [&] { removeTweens(_box); }, 0, 1, ""},
        {"one property removed", [&] { removeTweens(_box, {X}); }, 0, 0.5, "d"},
    };
    for (const auto& test : cases) {
        _box.setX(0);
        _box.setAlpha(1);
        tween(_box, {{X, 5}, {ALPHA, 0.5}}, 0.5, {.delay = 0.2, .onDone = note('d')});
        test.second();
        // One second in all, beyond the latest end at 0.9 s.
        for (int frame = 0; frame < 100; ++frame) {
            advance(0.01);
        }
        EXPECT_EQ(_box.x(), test.x) << test.name;
        EXPECT_EQ(_box.alpha(), test.alpha) << test.name;
        EXPECT_EQ(takeNotes(), test.notes) << test.name;
    }
}

TEST_F(TweenTest, StopsAFreeTweenByItsHandleOnly) {
    TweenHandle handle = tween(_box, {{X, 10}}, 1, {.curve = "linear", .onDone = note('d'), .free = true});
    // Passes over the free tween, which is half done after 0.5 s.
    removeTweens(_box);
    advance(0.5);
    EXPECT_EQ(_box.x(), 5);
    // Leaves the property where it is and doesn't call onDone.
    handle.stop();
    advance(1);
    EXPECT_EQ(_box.x(), 5);
    EXPECT_EQ(takeNotes(), "");
}

TEST_F(TweenTest, EndsWithItsTargetAndLetsTheTargetEndInACallback) {
    auto box = std::make_unique<Box>();
    tween(*box, {{X, 10}}, 1, {.onStep = note('.'), .onDone = note('d'), .free = true});
    // The box goes while the tweens are being advanced. The free tween has made its step by then,
    // and must not make another on the destroyed box.
    const Callback<> dispose(_listener.lifetime(), [&] { box.reset(); });
    tween(*box, {{ALPHA, 0}}, 0.5, {.onDone = dispose});
    advance(0.5);
    advance(0.5);
    EXPECT_EQ(takeNotes(), ".");

    // Starts a tween of the same property from within the callback of the one that is ending. It
    // begins at 5 and takes its own half second.
    const Callback<> next(_listener.lifetime(), [&] { tween(_box, {{X, 10}}, 0.5, {.onDone = note('n')}); });
    tween(_box, {{X, 5}}, 0.5, {.onDone = next});
    advance(0.5);
    EXPECT_EQ(_box.x(), 5);
    advance(0.5);
    EXPECT_EQ(_box.x(), 10);
    EXPECT_EQ(takeNotes(), "n");
}

TEST(Curve, RunsAsItsNameSays) {
    constexpr Curve backWide = Curve("easeInBack").overshoot(3.25);
    // The period is in milliseconds: 375 of a duration of 500 are 0.75 of the whole, and a quarter
    // of that is the 0.1875 in the expected value.
    constexpr Curve slowSwing = Curve("easeOutElastic").period(375);
    // The amplitude is in units of the property: 0.2 for a change of 0.1 is twice the change,
    // which gives the factor 2 and the arcsine of 0.5 below.
    constexpr Curve wideSwing = Curve("easeOutElastic").amplitude(0.2);
    const struct {
        Curve curve;
        double time, value;
    } values[] = {
        {"linear", 0.3, 0.3},
        {"easeIn", 0.5, 0.125},
        {"easeOutQuad", 0.25, 0.4375},
        {"easeInOutQuart", 0.25, 0.03125},
        {"easeInQuint", 0.5, 0.03125},
        {"easeInSine", 0.5, 1 - std::sqrt(0.5)},
        {"easeInExpo", 0, 0},
        {"easeInExpo", 0.5, 0.03125},
        {"easeOutBack", 0.5, 1.0876975},
        {"easeInOutBack", 0.25, -0.09968184},
        {backWide, 0.5, 0.25 * (4.25 * 0.5 - 3.25)},
        {"easeOutElastic", 0.1, 1.25},
        {"easeOutElastic", 1, 1},
        {slowSwing, 0.1, 1 + 0.5 * std::sin(2 * M_PI * (0.1 - 0.1875) / 0.75)},
        {wideSwing, 0.075, 1 + 2 * std::exp2(-0.75) * std::sin(M_PI / 2 - std::asin(0.5))},
    };
    for (const auto& [curve, time, value] : values) {
        // half a second for a change of 0.1
        EXPECT_NEAR(curve.at(time, 0.1, 0.5), value, 1e-7) << value;
    }
    // An unknown name gives the linear curve.
    EXPECT_EQ(Curve::named("easeOutTwice").at(0.3), 0.3);
}

} // namespace
