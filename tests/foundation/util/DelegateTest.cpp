/*
 * Checks whom a delegate calls, in what order, and what happens when listeners are added, removed
 * or destroyed during a call. Listeners write their name and value into a shared log, and onValue
 * lets one of them interfere in the middle of a round.
 */
#include "util/delegate/Delegate.h"
#include "runtime/Disposable.h"

#include <gtest/gtest.h>

namespace {

struct Listener : Disposable {
    Listener(std::string& log, char name) : log(log), name(name) {}

    void valueHandler(int value) {
        log += name + std::to_string(value);
        if (onValue) {
            onValue();
        }
    }
    void emptyHandler() { log += name; }

    std::string& log;
    char name;
    std::function<void()> onValue;
};

class DelegateTest : public testing::Test {
protected:
    // Declared before the listeners, which hold a reference to it, and so destroyed after them.
    std::string _log;
    Delegate<int> _delegate;
    Listener _a{_log, 'a'};
    std::unique_ptr<Listener> _b = std::make_unique<Listener>(_log, 'b');
};

TEST_F(DelegateTest, CallsEachListenerOnceAndTheArgumentlessLast) {
    _delegate.addFunction<&Listener::emptyHandler>(&_a);
    _delegate.addFunction<&Listener::valueHandler>(&_a);
    _delegate.addFunction<&Listener::valueHandler>(_b.get());
    _delegate.addFunction<&Listener::valueHandler>(&_a);
    _delegate.call(1);
    // The second registration of a neither adds a call nor moves its place. The bare a comes last
    // though it was added first.
    EXPECT_EQ(_log, "a1b1a");

    _delegate.removeFunction<&Listener::valueHandler>(&_a);
    _delegate.call(2);
    EXPECT_EQ(_log, "a1b1ab2a");
}

TEST_F(DelegateTest, KeepsACallApartFromChangesDuringIt) {
    Listener late(_log, 'c');
    _delegate.addFunction<&Listener::valueHandler>(&_a);
    _delegate.addFunction<&Listener::valueHandler>(_b.get());
    // Changes made during a call take effect in the next one: b is still called with 1, and c
    // first hears 2.
    _a.onValue = [&] {
        _delegate.removeFunction<&Listener::valueHandler>(_b.get());
        _delegate.addFunction<&Listener::valueHandler>(&late);
    };
    _delegate.call(1);
    EXPECT_EQ(_log, "a1b1"); // merely removed: still called this once
    _a.onValue = nullptr;
    _delegate.call(2);
    EXPECT_EQ(_log, "a1b1a2c2");
}

TEST_F(DelegateTest, SkipsListenersThatHaveGone) {
    _delegate.addFunction<&Listener::valueHandler>(&_a);
    _delegate.addFunction<&Listener::valueHandler>(_b.get());
    // Unlike a removed listener, a destroyed one is skipped even in the round already running, and
    // it no longer counts in size().
    _a.onValue = [&] { _b.reset(); };
    _delegate.call(1);
    EXPECT_EQ(_log, "a1");
    EXPECT_EQ(_delegate.size(), 1u);
}

} // namespace
