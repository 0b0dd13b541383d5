/*
 * Checks that a callback calls its function only while its listener lives, whether it was made
 * from a method or a lambda. `Counter` is both listener and target, so its total shows which calls
 * got through.
 */
#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <gtest/gtest.h>

namespace {

struct Counter : Disposable {
    void add(int amount) { total += amount; }
    void subtract(int amount) { total -= amount; }
    int total = 0;
};

// Inherits `add` unchanged, so its address names the same method as that of `Counter`.
struct LoudCounter : Counter {};

TEST(Callback, EndsWithItsListener) {
    auto counter = std::make_unique<Counter>();
    int calls = 0;
    const auto method = Callback<int>::to<&Counter::add>(counter.get());
    const Callback<int> lambda(counter->lifetime(), [&calls](int) { ++calls; });

    method(2);
    lambda(2);
    EXPECT_EQ(counter->total, 2);
    EXPECT_EQ(calls, 1);

    // Disposing is enough to silence both callbacks, before the memory is freed. After that they
    // must not touch the listener at all.
    counter->dispose();
    method(2);
    lambda(2);
    EXPECT_EQ(counter->total, 2);
    counter.reset();
    method(2);
    lambda(2);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(method);
}

TEST(Callback, PassesAsManyValuesAsTheFunctionTakes) {
    Counter counter;
    const auto add = Callback<int, std::string>::to<&Counter::add>(&counter);
    const Callback<int, std::string> addBoth(counter.lifetime(),
        [&counter](int amount, const std::string& text) { counter.add(amount + static_cast<int>(text.size())); });
    const Callback<int, std::string> addOne(counter.lifetime(), [&counter] { counter.add(1); });
    add(20, "abc");
    addBoth(300, "abc");
    addOne(5, "abc");
    // `add` takes the 20 and drops the text, `addBoth` adds 300 and the length 3, and `addOne`
    // takes neither value.
    EXPECT_EQ(counter.total, 20 + 303 + 1);
}

TEST(Callback, IsEqualForTheSameMethodOfTheSameObject) {
    LoudCounter counter;
    LoudCounter other;
    const auto add = Callback<int>::to<&Counter::add>(&counter);

    EXPECT_EQ(add, Callback<int>::to<&LoudCounter::add>(&counter));
    EXPECT_EQ(add, Callback<int>::to<&Counter::add>(static_cast<Counter*>(&counter)));
    EXPECT_NE(add, Callback<int>::to<&Counter::subtract>(&counter));
    EXPECT_NE(add, Callback<int>::to<&Counter::add>(&other));
}

TEST(Callback, MayBeDestroyedByItsOwnCall) {
    Counter counter;
    auto callback = std::make_unique<Callback<>>();
    *callback = Callback<>(counter.lifetime(), [&callback, text = std::string(100, 'x'), &counter] {
        // Destroys the callback that is running. The captures are read afterwards, so the call
        // itself has to keep them alive until it returns.
        callback.reset();
        counter.add(static_cast<int>(text.size()));
    });
    (*callback)();
    EXPECT_EQ(counter.total, 100);
}

} // namespace
