/*
 * Compares formatted text with the exact result expected: first numbers given as double, then
 * values of other types such as strings and an empty optional, then formats and values that run
 * out.
 */
#include "util/sprintf.h"

#include <gtest/gtest.h>

namespace {

TEST(Sprintf, WritesNumbers) {
    const struct {
        std::string_view format;
        double value;
        std::string_view text;
    } cases[] = {
        {"%d", 3.99, "3"},
        {"%d", -3.99, "-3"},
        {"%03d", 7, "007"},
        {"%02d", 125, "125"},
        {"%05d", -42, "00-42"}, // the fill comes last
        {"%+d", 0, "+0"},
        {"%.3d", -7, "-007"},
        {"%06.3d", 7, "   007"}, // a precision switches the zeros off
        {"%005d", 7, "00007"},
        {"%05.d", 7, "00007"}, // a lone point means nothing
        {"%-4d|", 5, "5   |"},
        {"%-04d|", 5, "5   |"},
        {"%ld", 5, "5"},
        {"%d", -2147483648.0, "-2147483648"},
        {"%u", -1, "4294967295"},
        {"%x", 171, "ab"},
        {"%#x", 171, "0xab"},
        {"%#X", 171, "0XAB"},
        {"%#x", 0, "0"},
        {"%#06x", 171, "0x00ab"},
        {"%#7.3x", 171, "  0x0ab"},
        {"%#o", 8, "010"},
        {"%.4o", 8, "0010"},
        {"%.2f", 3.14159, "3.14"},
        {"%f", 1.5, "1.500000"},
        {"%.2f", -0.5, "-0.50"},
        {"%08.2f", 1.5, "    1.50"},
        {"%#.0f", 3, "3."},
        {"%c", 65, "A"},
        {"%c", 0x20ac, "€"},
        {"%c", 0x1f600, "😀"},
    };
    // A double is cut towards zero for %d, and -1 wraps to 4294967295 for %u. In "%#7.3x" the
    // precision first makes 0ab, then 0x is put before it, and two spaces fill the width of 7.
    for (const auto& [format, value, text] : cases) {
        EXPECT_EQ(util::sprintf(format, value), text) << format << " of " << value;
    }
}

TEST(Sprintf, TakesValuesOfAnyKind) {
    EXPECT_EQ(util::sprintf("%X %x %d%%", 171, 171, std::string("12")), "AB ab 12%");
    // Width and precision count characters, not bytes: é gets two spaces to reach 3, and .1 keeps
    // the whole é.
    EXPECT_EQ(util::sprintf("[%5s|%-3s|%.1s]", "ab", std::string("é"), "été"), "[   ab|é  |é]");
    EXPECT_EQ(util::sprintf("%s %s %s", true, 0.5, std::optional<int>()), "true 0.5 null");
}

TEST(Sprintf, EndsWhereFormatOrValuesEnd) {
    EXPECT_EQ(util::sprintf("a%05", 1), "a");
    // No value is left for %s, so it adds nothing, and the text after it still follows.
    EXPECT_EQ(util::sprintf("a%db%sc", 1), "a1bc");
}

} // namespace
