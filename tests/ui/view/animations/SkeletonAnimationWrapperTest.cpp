/*
 * Plays a tiny skeleton, written as text, and checks what becomes of its wrapper when a play ends,
 * is replaced or has no armature. The place of the box tells how far the animation has come, and
 * the callbacks made by tell write their names into _told. The tests tell the frame in which a
 * play ends from the next one, because the callback comes only in the latter.
 */
#include "view/animations/SkeletonAnimationWrapper.h"
#include "display/Bitmap.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "support/ManualLoop.h"

#include <gtest/gtest.h>

namespace {

// A box of 10 x 10 units that moves by 100 in a second.
constexpr std::string_view SKELETON = R"(
<skeleton name="toy">
  <picture name="box"/>
  <armature name="toy">
    <part name="box" picture="box"/>
    <animation name="animation" duration="1" plays="1">
      <track part="box"><key time="0" x="0"/><key time="1" x="100"/></track>
    </animation>
  </armature>
</skeleton>)";

class SkeletonAnimationWrapperTest : public testing::Test {
protected:
    // The name has to be that of the skeleton's picture, and the size makes the box 10 x 10.
    SkeletonAnimationWrapperTest() { _atlas.add("box", {0, 0, 10, 10}); }

    std::shared_ptr<SkeletonAnimationWrapper> makeWrapper() {
        auto wrapper =
            create<SkeletonAnimationWrapper>(create<Armature>(_skeleton, *_skeleton->armature("toy"), _atlas), 1);
        _parent->addChild(wrapper);
        return wrapper;
    }

    // Runs from 0 at the start of the animation to 100 at its end.
    static double placeIn(const SkeletonAnimationWrapper& wrapper) {
        return wrapper.children()[0]->boundsAfter({}).x;
    }

    Callback<> tell(const std::string& name) {
        // Bound to the parent and not to the wrapper, which is already disposed in two of the
        // modes when its end is told.
        return {_parent->lifetime(), [this, name] { _told += name; }};
    }

    ManualLoop _loop;
    std::shared_ptr<const Skeleton> _skeleton = std::make_shared<Skeleton>(SKELETON);
    TextureAtlas _atlas{std::make_shared<Texture>(Bitmap(10, 10))};
    std::shared_ptr<UIElement> _parent = create<UIElement>();
    std::string _told;
};

TEST_F(SkeletonAnimationWrapperTest, EndsInOneOfThreeWays) {
    using Wrapper = SkeletonAnimationWrapper;
    // Without a call the wrapper is disposed and hidden but stays with its parent. Continues mode
    // keeps it usable: plain, it hides at the end and stop leaves the box at 100; with true, it
    // stays visible and stop puts the box back to 0.
    const struct {
        void (*prepare)(Wrapper&);
        bool disposed;
        bool visible;
        bool hasParent;
        double placeWhenStopped = 0;
    } modes[] = {
        {[](Wrapper&) {}, true, false, true},
        {[](Wrapper& wrapper) { wrapper.removeFromParentAfterComplete(); }, true, false, false},
        {[](Wrapper& wrapper) { wrapper.enableContinuesMode(); }, false, false, true, 100},
        {[](Wrapper& wrapper) { wrapper.enableContinuesMode(true); }, false, true, true, 0},
    };
    for (const auto& [prepare, disposed, visible, hasParent, placeWhenStopped] : modes) {
        const auto wrapper = makeWrapper();
        prepare(*wrapper);
        wrapper->play(2, tell("end "));
        EXPECT_TRUE(wrapper->visible());
        _loop.wait(1960ms);
        EXPECT_FALSE(wrapper->disposed());
        // Completes the 2000 ms of play(2). The wrapper has changed by now, but the callback has
        // to wait for the next step of the loop, 1 ms later.
        _loop.advance(40ms);
        EXPECT_EQ(wrapper->disposed(), disposed);
        EXPECT_EQ(wrapper->visible(), visible);
        EXPECT_EQ(wrapper->parent() != nullptr, hasParent);
        EXPECT_EQ(_told, "") << "not in the middle of a frame";
        _loop.advance(1ms);
        EXPECT_EQ(std::exchange(_told, ""), "end ");

        // A disposed wrapper ignores this call, so "again " is never told. The others become
        // visible and play once more.
        wrapper->play(1, tell("again "));
        if (!disposed) {
            EXPECT_TRUE(wrapper->visible());
            _loop.wait(1s);
            EXPECT_EQ(placeIn(*wrapper), 100);
            wrapper->stop();
            EXPECT_EQ(placeIn(*wrapper), placeWhenStopped);
        }
        _loop.wait(1s);
        EXPECT_EQ(std::exchange(_told, ""), disposed ? "" : "again ");
    }
}

TEST_F(SkeletonAnimationWrapperTest, ForgetsTheCallbackOfAPlayThatIsReplaced) {
    const auto wrapper = makeWrapper();
    wrapper->enableContinuesMode();
    wrapper->play(1, tell("first "));
    _loop.wait(900ms);
    wrapper->play(1, tell("second "));
    _loop.wait(960ms);
    _loop.advance(40ms); // it has just ended
    EXPECT_FALSE(wrapper->visible());
    // The second play has ended, but its callback is still waiting for the next frame. Playing
    // again now must drop it, just as the second play dropped the first one's.
    wrapper->play(1, tell("third "));
    _loop.wait(900ms);
    EXPECT_EQ(_told, "");
    _loop.wait(200ms);
    EXPECT_EQ(_told, "third ");
}

// Whoever waits for an animation that is not there must not wait for ever.
TEST_F(SkeletonAnimationWrapperTest, EndsWithoutAnArmature) {
    // Nobody holds the wrapper after this line, and still the callback has to come.
    create<SkeletonAnimationWrapper>(nullptr)->play(1, tell("play "));
    _loop.wait(100ms);
    EXPECT_EQ(_told, "play ");
}

} // namespace
