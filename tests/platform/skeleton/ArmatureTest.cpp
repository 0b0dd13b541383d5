/*
 * Checks building, posing, playing and measuring armatures made from a small XML skeleton and a
 * texture atlas. The fixture registers both with a factory and builds the crane, whose arm carries
 * a box. Animations are either set to a moment with gotoAndStop(), or played: then the armature
 * must be on the SkeletonClock, which moves when the FrameClock is advanced. Poses are compared
 * through the bounds of the visible picture, relative to the arm's resting place at (100, 50).
 */
#include "display/Bitmap.h"
#include "display/FrameClock.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "runtime/Single.h"
#include "skeleton/ArmatureFactory.h"
#include "skeleton/SkeletonClock.h"

#include <cmath>
#include <functional>
#include <gtest/gtest.h>

namespace {

// A box of 5 x 5 units on an arm that turns and grows, and is exchanged for one of 10 x 10.
constexpr std::string_view SKELETON = R"(
<skeleton name="toys" pixelsPerUnit="2">
  <picture name="box" pivotX="2.5" pivotY="2.5"/>
  <picture name="chest" pivotX="0" pivotY="0"/>
  <armature name="crane">
    <part name="arm" x="100" y="50"/>
    <part name="box" parent="arm" picture="box" x="20"/>
    <animation name="lift" duration="2" plays="1">
      <track part="arm">
        <key time="0" rotation="0"/>
        <key time="1" rotation="90" ease="easeInQuad"/>
        <key time="1" scaleX="1" scaleY="1"/>
        <key time="2" scaleX="2" scaleY="2"/>
      </track>
      <track part="box">
        <key time="0.5" x="0"/>
        <key time="1" x="10" picture="box"/>
        <key time="1.5" picture="chest"/>
        <key time="2" picture=""/>
      </track>
    </animation>
    <animation name="swing" duration="1" plays="0">
      <track part="arm"><key time="0" x="0"/><key time="1" x="-100"/></track>
    </animation>
  </armature>
  <armature name="stage" width="200" height="100"><part name="box" picture="box"/></armature>
</skeleton>)";

class ArmatureTest : public testing::Test {
protected:
    ArmatureTest() {
        // The bitmap stays blank, as the tests use just the sizes of its regions. With 2 pixels
        // per unit, the box of 10 pixels is 5 units wide and the chest of 20 is 10.
        const auto atlas = std::make_shared<TextureAtlas>(std::make_shared<Texture>(Bitmap(32, 32)));
        atlas->add("box", {0, 0, 10, 10});
        atlas->add("chest", {10, 0, 20, 20});
        _factory.addAtlas("toys_texture", atlas);
        _factory.addSkeleton(std::make_shared<Skeleton>(SKELETON));
        _crane = _factory.build("crane", "toys", "toys_texture");
        _crane->completedSignal.addFunction({_listener.lifetime(), [this] { ++_completions; }});
    }

    // Where the picture stands, without the place of the arm.
    Rectangle box() const {
        Rectangle bounds = _crane->boundsAfter({});
        bounds.x -= 100;
        bounds.y -= 50;
        return bounds;
    }

    void advance(double seconds) { single<FrameClock>().advance(seconds); }

    ArmatureFactory _factory;
    std::shared_ptr<Armature> _crane;
    Disposable _listener;
    int _completions = 0;
};

void expectNear(const Rectangle& a, const Rectangle& b, const std::string& what) {
    EXPECT_NEAR(a.x, b.x, 1e-6) << what;
    EXPECT_NEAR(a.y, b.y, 1e-6) << what;
    EXPECT_NEAR(a.width, b.width, 1e-6) << what;
    EXPECT_NEAR(a.height, b.height, 1e-6) << what;
}

TEST_F(ArmatureTest, MovesEachPropertyBetweenTheKeysThatNameIt) {
    // At rest the box is centred 20 units along the arm, so its left edge is at 20 - 2.5 = 17.5.
    // At 1 s it has slid to 30 and the arm has turned by 90 degrees, so it hangs at y = 30, from
    // 27.5 to 32.5.
    const std::pair<double, Rectangle> poses[] = {
        {0, {17.5, -2.5, 5, 5}},
        {std::sqrt(0.5), {13.535534, 13.535534, 7.071068, 7.071068}}, // an eighth of a turn
        {1, {-2.5, 27.5, 5, 5}},
        {1.25, {-2.5 * 1.25, 27.5 * 1.25, 6.25, 6.25}},
        {1.5, {-15, 45, 15, 15}},
    };
    for (const auto& [time, expected] : poses) {
        _crane->gotoAndStop("lift", time);
        expectNear(box(), expected, std::to_string(time));
    }
    // Here 1 is the share of the whole length, not seconds. At the end the picture's name is
    // empty, so nothing is left to measure.
    _crane->gotoAndStopAt("lift", 1);
    EXPECT_EQ(_crane->boundsAfter({}).width, 0);
}

TEST_F(ArmatureTest, PlaysAsOftenAsItIsTold) {
    const struct {
        std::string animation;
        std::optional<int> plays;
        // Without a number of plays the animation's own counts, where 0 means without end. An
        // unknown animation puts the arm back to rest and completes at the first step.
        double seconds, x; // how long it plays, and where the arm stands half a second after the start
    } cases[] = {
        {"lift", {}, 2, 17.5},
        {"swing", 2, 2, -50 + 17.5},
        {"swing", 1, 1, -50 + 17.5},
        {"swing", {}, INFINITY, -50 + 17.5},
        {"unknown", {}, 0, 17.5},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.animation + " for " + std::to_string(test.seconds));
        _completions = 0;
        // The same armature is added in each case, and must still move once per frame for the
        // times to fit.
        single<SkeletonClock>().add(*_crane);
        _crane->play(test.animation, test.plays);
        // Steps of 0.125 are exact in binary, so `time` meets 0.5 and the ends exactly.
        for (double time = 0.125; time < 5; time += 0.125) {
            advance(0.125);
            // While it lifts, the arm is turning at this moment, so the simple sum for x doesn't
            // hold.
            if (time == 0.5 && test.animation != "lift") {
                EXPECT_NEAR(box().x, test.x, 1e-9);
            }
            EXPECT_EQ(_completions, time >= test.seconds ? 1 : 0) << time;
        }
    }
}

TEST_F(ArmatureTest, StandsStillWhileItIsOffTheClock) {
    const std::pair<std::function<void()>, double> steps[] = {
        {[&] { _crane->play("swing", 1); }, 0},
        {[&] { single<SkeletonClock>().add(*_crane); }, -25},
        {[&] { single<SkeletonClock>().remove(*_crane); }, -25},
    };
    for (const auto& [step, x] : steps) {
        step();
        advance(0.25);
        EXPECT_EQ(box().x, x + 17.5);
    }
}

TEST_F(ArmatureTest, MayBeDisposedWhenAnotherOneEnds) {
    const auto other = _factory.build("crane", "toys", "toys_texture");
    other->completedSignal.addFunction({_listener.lifetime(), [this] { ++_completions; }});
    // Both armatures are due in the same frame. The crane ends first, disposes of the other and
    // destroys itself inside its own signal, so the clock has to cope with losing both during its
    // round. The other's completion must not be counted.
    _crane->completedSignal.addFunction({_listener.lifetime(), [&] {
                                             other->dispose();
                                             _crane.reset();
                                         }});
    for (Armature* armature : {_crane.get(), other.get()}) {
        armature->play("swing", 1);
        single<SkeletonClock>().add(*armature);
    }
    for (int i = 0; i < 20; ++i) {
        advance(0.1);
    }
    EXPECT_FALSE(_crane);
    EXPECT_EQ(_completions, 1);
}

TEST_F(ArmatureTest, IsStretchedByTheSizeThatItWasDrawnFor) {
    const auto stage = _factory.build("stage", "toys", "toys_texture");
    stage->setScaleX(-1);
    stage->setWidth(300);
    stage->setHeight(300);
    // 300 / 200 = 1.5, and the mirroring from before is kept. The bounds of the box alone would
    // give another scale.
    EXPECT_EQ(stage->scaleX(), -1.5);
    EXPECT_EQ(stage->scaleY(), 3);
    EXPECT_EQ(stage->width(), 300);

    // The crane names no size, so its visible width of 5 counts: 10 / 5 = 2.
    _crane->setWidth(10);
    EXPECT_EQ(_crane->scaleX(), 2);
}

TEST_F(ArmatureTest, IsNoneForUnknownNames) {
    // The armature, the skeleton and the atlas are unknown in turn. The atlas was added as
    // "toys_texture".
    EXPECT_FALSE(_factory.build("crab", "toys", "toys_texture"));
    EXPECT_FALSE(_factory.build("crane", "tools", "toys_texture"));
    EXPECT_FALSE(_factory.build("crane", "toys", "toys"));
}

} // namespace
