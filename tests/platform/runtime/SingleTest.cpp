/*
 * Checks that single() gives one shared object for a type, that disposeSingles() destroys them in
 * reverse order, and that setSingle() replaces an implementation.
 */
#include "runtime/Random.h"

#include <gtest/gtest.h>

namespace {

std::string ended;

struct First {
    ~First() { ended += "first "; }
};
struct Second {
    // First is complete before Second is, so it counts as older.
    Second() { single<First>(); }
    ~Second() { ended += "second "; }
};

TEST(Single, EndsNewestFirst) {
    ended.clear();
    EXPECT_EQ(&single<Second>(), &single<Second>());
    disposeSingles();
    EXPECT_EQ(ended, "second first ");
}

TEST(Single, LetsTestsReplaceAnInterface) {
    EXPECT_NE(single<IRandom>().next(), single<IRandom>().next());
    setSingle<IRandom>(std::make_unique<SeededRandom>(5));
    EXPECT_EQ(single<IRandom>().next(), SeededRandom(5).next());
}

} // namespace
