/*
 * Checks that callbacks wait until no registered animation is left and then run in the order in
 * which they came. Plain Disposables serve as animations, and each callback adds its letter to
 * _log, so the string tells both who was called and when.
 */
#include "view/animations/GameAnimationsTracker.h"

#include <gtest/gtest.h>

namespace {

class GameAnimationsTrackerTest : public testing::Test {
protected:
    void callWhenDone(const std::string& name) {
        _tracker.callWhenAllAnimationsAreDone({_listener.lifetime(), [this, name] { _log += name; }});
    }

    Disposable _first;
    Disposable _second;
    GameAnimationsTracker _tracker;
    Disposable _listener;
    std::string _log;
};

TEST_F(GameAnimationsTrackerTest, CallsOnceNothingPlays) {
    callWhenDone("a");
    EXPECT_EQ(_log, "a");
    _tracker.registerPlayingAnimation(_first);
    _tracker.registerPlayingAnimation(_first); // counts once
    _tracker.registerPlayingAnimation(_second);
    callWhenDone("b");
    callWhenDone("c");
    _tracker.setAnimationComplete(_first);
    // Completing it again must not count for _second, which still plays.
    _tracker.setAnimationComplete(_first);
    EXPECT_EQ(_log, "a");
    _tracker.setAnimationComplete(_second);
    EXPECT_EQ(_log, "abc");
    callWhenDone("d");
    EXPECT_EQ(_log, "abcd");
}

TEST_F(GameAnimationsTrackerTest, ForgetsAll) {
    _tracker.registerPlayingAnimation(_first);
    callWhenDone("a");
    _tracker.clear();
    callWhenDone("b");
    _tracker.registerPlayingAnimation(_second);
    callWhenDone("c");
    // After clear, the end of a forgotten animation releases nobody: "c" waits for _second, and
    // "a" is never called.
    _tracker.setAnimationComplete(_first);
    EXPECT_EQ(_log, "b");
    _tracker.setAnimationComplete(_second);
    EXPECT_EQ(_log, "bc");
}

} // namespace
