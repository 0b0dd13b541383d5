/*
 * Checks how bytes are read as UTF-8, how capitals depend on the language, and how text is cut to
 * a number of UTF-16 units.
 */
#include "runtime/Text.h"

#include <gtest/gtest.h>

namespace {

TEST(Text, ReadsBrokenBytesAsReplacements) {
    const std::pair<std::string, std::string> texts[] = {
        {"a\u00FCz \u0130\u20AC \U0001F600", "a\u00FCz \u0130\u20AC \U0001F600"},
        {"\xEF\xBB\xBFtext", "text"},
        {"cut \xE2\x82", "cut \uFFFD\uFFFD"},
        {"\xC0\xAF", "\uFFFD\uFFFD"}, // a slash in too many bytes
        {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"}, // half a pair
        {"\xF4\x90\x80\x80", "\uFFFD\uFFFD\uFFFD\uFFFD"}, // beyond the last character
        {"\xFFz", "\uFFFDz"},
    };
    // A broken sequence gives one replacement for each of its bytes, and reading goes on with the
    // next byte, so the z after \xFF is kept. A leading byte order mark is dropped.
    for (const auto& [bytes, text] : texts) {
        EXPECT_EQ(textOf(bytes), text);
    }
}

TEST(Text, HasCapitalsInEveryLanguage) {
    EXPECT_EQ(upperCase("Größe straße", "de"), "GRÖSSE STRASSE");
    EXPECT_EQ(upperCase("ışık için güç", "tr"), "IŞIK İÇİN GÜÇ");
    EXPECT_EQ(upperCase("cœur, ÿ, à bientôt", "fr"), "CŒUR, Ÿ, À BIENTÔT");
    EXPECT_EQ(upperCase("¡niño, adiós! Юля", "es"), "¡NIÑO, ADIÓS! ЮЛЯ");
}

TEST(Text, CountsIn16BitUnitsButCutsBetweenCharacters) {
    const std::string text = "ü😀z";
    EXPECT_EQ(utf16Units(text), u"ü😀z");
    // The index is the limit. The emoji takes two units, so a limit of 2 would split it and leaves
    // "ü".
    const char* const cuts[] = {"", "ü", "ü", "ü😀", "ü😀z", "ü😀z"};
    for (std::size_t units = 0; units < std::size(cuts); ++units) {
        EXPECT_EQ(cutText(text, units), cuts[units]);
    }
}

} // namespace
