/*
 * Checks a tracker that learns of an end from the animation itself: the tests call end() on the
 * animation and tell the tracker nothing. Each callback adds its letter to _log, which shows the
 * order of the calls.
 */
#include "view/animations/PlayingAnimationsTracker.h"
#include "view/animations/IAnimation.h"

#include <gtest/gtest.h>

namespace {

struct TestAnimation : IAnimation {
    void end() { setAnimationComplete(); }
};

class PlayingAnimationsTrackerTest : public testing::Test {
protected:
    void callWhenDone(const std::string& name) {
        _tracker.callWhenAllAnimationsAreDone({_listener.lifetime(), [this, name] { _log += name; }});
    }

    TestAnimation _first;
    TestAnimation _second;
    PlayingAnimationsTracker _tracker;
    Disposable _listener;
    std::string _log;
};

TEST_F(PlayingAnimationsTrackerTest, CallsOnceNothingPlays) {
    callWhenDone("a");
    EXPECT_EQ(_log, "a");
    _tracker.registerPlayingAnimation(_first);
    _tracker.registerPlayingAnimation(_first); // counts once
    _tracker.registerPlayingAnimation(_second);
    callWhenDone("b");
    callWhenDone("c");
    _first.end();
    // A second end of the same animation must not stand in for the end of _second.
    _first.end();
    EXPECT_EQ(_log, "a");
    _second.end();
    EXPECT_EQ(_log, "abc");
    callWhenDone("d");
    EXPECT_EQ(_log, "abcd");
}

TEST_F(PlayingAnimationsTrackerTest, ForgetsAll) {
    _tracker.registerPlayingAnimation(_first);
    callWhenDone("a");
    _tracker.clear();
    callWhenDone("b");
    _tracker.registerPlayingAnimation(_second);
    callWhenDone("c");
    // The tracker has forgotten this animation, so its end must not release "c"; the callback "a"
    // was dropped together with it.
    _first.end();
    EXPECT_EQ(_log, "b");
    _second.end();
    EXPECT_EQ(_log, "bc");
}

} // namespace
