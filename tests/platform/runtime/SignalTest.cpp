/*
 * Checks whom a signal calls when its listeners change or throw during a call. The fixture
 * registers _a and _b, and call() returns the names of those that were reached, in order. A test
 * gives a listener an `action`, which then runs inside the signal's own loop.
 */
#include "runtime/Signal.h"
#include "runtime/Disposable.h"
#include "runtime/Error.h"
#include "runtime/Single.h"

#include <gtest/gtest.h>

namespace {

struct Listener : Disposable {
    Listener(std::string& calls, char name) : calls(calls), name(name) {}
    void handler(Listener* other) {
        // Noted before the action runs, so a listener that removes itself or throws is still
        // recorded.
        calls += name;
        if (action) {
            action(*this, other);
        }
    }
    std::string& calls;
    char name;
    void (*action)(Listener&, Listener*) = nullptr;
};

class SignalTest : public testing::Test {
protected:
    SignalTest() {
        signal = &_signal;
        for (Listener* listener : {&_a, &_b}) {
            _signal.addFunction<&Listener::handler>(listener);
        }
    }

    std::string call(Listener* argument) {
        _calls.clear();
        _signal.call(argument);
        return _calls;
    }

    // The actions are plain function pointers, which can't capture the fixture, so they reach the
    // signal through this. The constructor sets it anew for each test.
    static inline Signal<Listener*>* signal;
    Signal<Listener*> _signal;
    std::string _calls;
    Listener _a{_calls, 'a'};
    Listener _b{_calls, 'b'};
    Listener _c{_calls, 'c'};
};

TEST_F(SignalTest, HoldsAListenerOnce) {
    _signal.addFunction<&Listener::handler>(&_a);
    EXPECT_EQ(call(nullptr), "ab");
}

TEST_F(SignalTest, ChangesWhileItIsCalled) {
    // In the first call _a takes out itself and _b, then adds _b again: _b has lost its turn in
    // this call and gets the next.
    _a.action = [](Listener& self, Listener* other) {
        signal->removeFunction<&Listener::handler>(&self);
        signal->removeFunction<&Listener::handler>(other);
        signal->addFunction<&Listener::handler>(other);
    };
    EXPECT_EQ(call(&_b), "a") << "removed during the call, and added for the next one";
    EXPECT_EQ(call(&_b), "b");

    // _c is added and disposed of at once, so it must not be reached later either.
    _b.action = [](Listener&, Listener* other) {
        signal->addFunction<&Listener::handler>(other);
        other->dispose();
    };
    EXPECT_EQ(call(&_c), "b");
    EXPECT_EQ(call(&_c), "b");
}

TEST_F(SignalTest, GoesOnBehindAnError) {
    Disposable application;
    std::string error;
    single<UncaughtErrors>().setHandler({application.lifetime(), [&](const Error& e) { error = e.what(); }});
    _a.action = [](Listener&, Listener*) { throw std::runtime_error("fault"); };
    EXPECT_EQ(call(nullptr), "ab");
    EXPECT_EQ(error, "fault");
}

} // namespace
