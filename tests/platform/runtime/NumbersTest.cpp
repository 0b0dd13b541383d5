/*
 * Checks how doubles become 32-bit integers and sizes, and how they are written as text. Both
 * tests walk through tables of inputs and expected results, with most of the rows at the edges of
 * a range.
 */
#include "runtime/Numbers.h"

#include <gtest/gtest.h>
#include <limits>

namespace {

constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();
constexpr double INFINITE = std::numeric_limits<double>::infinity();

TEST(Numbers, WrapTo32Bits) {
    const struct {
        double value;
        std::int32_t whole;
        std::int32_t half;
        std::int32_t size;
    } cases[] = {
        {5.9, 5, 2, 5},
        {-5.5, -5, -3, 1},
        {-11, -11, -6, 1},
        {117.5, 117, 58, 117},
        {0x1p31, std::numeric_limits<std::int32_t>::min(), -0x40000000, 0x7FFFFFFF},
        {0x1p32 + 7, 7, 3, 0x7FFFFFFF},
        {-0x1p32 - 7, -7, -4, 1},
        {1e300, 0, 0, 0x7FFFFFFF},
        {INFINITE, 0, 0, 0x7FFFFFFF},
        {NOT_A_NUMBER, 0, 0, 1},
    };
    // Whole numbers wrap modulo 2^32, so 2^32 + 7 gives 7, while sizes are held between 1 and
    // 0x7FFFFFFF. Halves round down: -5.5 is cut to -5, and half of that, -2.5, becomes -3.
    for (const auto& [value, whole, halved, size] : cases) {
        EXPECT_EQ(toInt32(value), whole) << value;
        EXPECT_EQ(toUint32(value), static_cast<std::uint32_t>(whole)) << value;
        EXPECT_EQ(half(value), halved) << value;
        EXPECT_EQ(clampSize(value), size) << value;
    }
}

TEST(Numbers, ReadAsPeopleWriteThem) {
    const std::pair<double, const char*> texts[] = {
        {5.0, "5"},
        {-0.0, "0"},
        {0.1 + 0.2, "0.30000000000000004"},
        {1.7e12, "1700000000000"},
        {1e20, "100000000000000000000"},
        {1e21, "1e+21"},
        {0.000001, "0.000001"},
        {1.5e-7, "1.5e-7"},
        {-2.5e-100, "-2.5e-100"},
    };
    // Exponents begin at 1e21 and are back for 1.5e-7.
    for (const auto& [value, text] : texts) {
        EXPECT_EQ(numberText(value), text);
    }
}

} // namespace
