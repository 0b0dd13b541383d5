/*
 * Lays out texts and checks line breaks, bounds, carets, alignment and shrinking by exact numbers.
 * Most tests use a font of equal blocks made here, so a width can be worked out by hand: n letters
 * take 10 * n - 2 units, because the last one counts without its gap. The tests at the end use the
 * system font instead, whose measures are not fixed, and therefore compare sizes with each other
 * or with wide limits.
 */
#include "display/TextField.h"
#include "display/Bitmap.h"
#include "display/BitmapFont.h"
#include "display/SystemFont.h"
#include "display/SystemFonts.h"
#include "display/Texture.h"
#include "runtime/Single.h"
#include "support/printGeometry.h"

#include <cmath>
#include <gtest/gtest.h>
#include <map>

namespace {

// Letters and digits are blocks of 8 x 8 units that advance by 10; a line is 12 high.
std::shared_ptr<BitmapFont> makeFont() {
    // These numbers are pixels of a texture with a scale of 0.5, so they double at a text size of
    // 10: the line height of 6 becomes 12, and the offset of 1 puts a block 2 below the top of its
    // line.
    std::string xml = R"(<font name="Blocks" size="5" lineHeight="6"><glyph code="32" advance="5"/>)";
    for (int letter = 'a'; letter <= 'z'; ++letter) {
        xml += "<glyph code='" + std::to_string(letter) +
               "' x='0' y='0' width='4' height='4' offsetX='0' offsetY='1' advance='5'/>";
    }
    // The codes are those of a and v. The pair moves together by 2 units, so "av" ends at 16 and
    // "ab" at 18.
    xml += "<kerning first='97' second='118' amount='-1'/></font>";
    return std::make_shared<BitmapFont>(std::make_shared<Texture>(Bitmap(4, 4), 0.5), xml);
}

void expectNear(const Rectangle& a, const Rectangle& b) {
    // Shrinking finds a size that fits only approximately, so its results are not compared
    // exactly.
    constexpr double NEAR = 0.3;
    EXPECT_NEAR(a.x, b.x, NEAR);
    EXPECT_NEAR(a.y, b.y, NEAR);
    EXPECT_NEAR(a.width, b.width, NEAR);
    EXPECT_NEAR(a.height, b.height, NEAR);
}

class TextFieldTest : public testing::Test {
protected:
    std::shared_ptr<TextField> makeField(double width, double height, const std::string& text) {
        const auto field = create<TextField>(width, height, text);
        // Fields centre their text by default; left and top make the expected bounds start at the
        // corner of the box.
        field->setFont(_font, 10);
        field->setHorizontalAlign(HorizontalAlign::LEFT);
        field->setVerticalAlign(VerticalAlign::TOP);
        return field;
    }

    std::shared_ptr<BitmapFont> _font = makeFont();
};

TEST_F(TextFieldTest, WrapsBetweenWords) {
    struct Case {
        std::string text;
        double width;
        double height; // of the lines, 12 each
        double right; // of the longest
    };
    // "ab cd" takes 48 units: it fits a box of exactly 48 and breaks at 47. Spaces at the end of a
    // line need no room. "a bc" would take 38, so a width of 37 gives each word its own line. \r\n
    // is one break, and an empty text is still one line high.
    const Case cases[] = {
        {"", 100, 12, 0}, {"ab", 100, 12, 18}, {"av", 100, 12, 16}, // moved together
        {"ab cd", 100, 12, 48}, {"ab cd", 48, 12, 48}, {"ab cd", 47, 24, 18}, {"ab cd   ", 48, 12, 48},
        {"a bc def", 37, 36, 28}, {"ab\ncd", 100, 24, 18}, {"ab\r\n\r\ncd", 100, 36, 18},
        {"abcdef", 30, 24, 28}, // a word that is wider than the box
        {"a?b", 100, 12, 18}, // the font has no question mark
    };
    for (const auto& [text, width, height, right] : cases) {
        const auto field = makeField(width, 10, text);
        field->setAutoHeight(true);
        EXPECT_EQ(field->height(), height) << text << " in " << width;
        EXPECT_EQ(field->textBounds().right(), right) << text << " in " << width;
    }
}

TEST_F(TextFieldTest, WritesSomeScriptsFromTheRight) {
    // The texture of a glyph tells which character was drawn. The three Hebrew letters follow each
    // other in Unicode and become A, B and C.
    std::map<std::shared_ptr<Texture>, char> letters;
    for (const char32_t character : std::u32string(U"abאבג")) {
        const auto picture = std::make_shared<Texture>(Bitmap(1, 1));
        letters[picture] = character < 'z' ? static_cast<char>(character) : static_cast<char>('A' + character - U'א');
        _font->addGlyph(character, {picture, 0, 0, 1});
    }
    // Hebrew words next to each other run from the right as one group, so "אב ג" appears as CBA.
    // The line itself still runs from the left, even if it begins in Hebrew. Lines are broken
    // before the words are turned round: the second word goes below the first, which gives BA and
    // then C.
    const struct {
        std::u32string text;
        double width;
        std::string drawn;
    } cases[] = {
        {U"a אב ג b", 1000, "aCBAb"}, {U"אב a b", 1000, "BAab"}, // a friend's name at the beginning of a message
        {U"אב ג", 4, "BAC"}, // the second word has no room
    };
    for (const auto& [text, width, expected] : cases) {
        std::string drawn;
        const TextLayout layout(text, *_font, 10, width);
        for (const auto& glyph : layout.glyphs()) {
            drawn += letters[glyph.texture];
        }
        EXPECT_EQ(drawn, expected);
    }
}

TEST_F(TextFieldTest, KnowsWhereACaretStands) {
    std::string places;
    for (const Rectangle& caret : makeField(40, 100, "ab  cde\n\nf ")->carets()) {
        places += std::to_string(std::lround(caret.x)) + "," + std::to_string(std::lround(caret.y)) + " ";
    }
    // There is one place before each of the 11 characters and one after the last. The place behind
    // the second space is already the beginning of the next line, at 0,12, and the empty line has
    // a place of its own at 0,24.
    EXPECT_EQ(places, "0,0 10,0 20,0 30,0 0,12 10,12 20,12 30,12 0,24 0,36 10,36 20,36 ");
}

TEST_F(TextFieldTest, AlignsTheLinesInTheBox) {
    const auto field = makeField(100, 50, "ab");
    EXPECT_EQ(field->textBounds(), Rectangle(0, 2, 18, 8));
    field->setHorizontalAlign(HorizontalAlign::CENTER);
    field->setVerticalAlign(VerticalAlign::CENTER);
    // Lines are aligned by their full height of 12, not by the blocks: (50 - 12) / 2 + 2 is 21,
    // and (100 - 18) / 2 is 41.
    EXPECT_EQ(field->textBounds(), Rectangle(41, 21, 18, 8));
    field->setHorizontalAlign(HorizontalAlign::RIGHT);
    field->setVerticalAlign(VerticalAlign::BOTTOM);
    EXPECT_EQ(field->textBounds(), Rectangle(82, 40, 18, 8));

    _font->setOffsetY(-3); // scaled with the text
    field->setFont(_font, 20);
    // At size 20 everything doubles, the offset of -3 as well. From the bottom that is 50 - 24 + 4
    // - 6 = 24.
    EXPECT_EQ(field->textBounds(), Rectangle(64, 24, 36, 16));
}

TEST_F(TextFieldTest, ShrinksUntilAllLinesFit) {
    // The second field has half the width that "ab" needs and the third half the height, so both
    // halve the text. The last one fits at full size once it is broken into two lines.
    const std::pair<std::shared_ptr<TextField>, Rectangle> cases[] = {
        {makeField(100, 100, "ab"), {0, 2, 18, 8}},
        {makeField(9, 100, "ab"), {0, 1, 9, 4}},
        {makeField(100, 6, "ab"), {0, 1, 9, 4}},
        {makeField(18, 24, "ab cd"), {0, 2, 18, 20}},
    };
    for (const auto& [field, bounds] : cases) {
        field->setShrinkToFit(true);
        expectNear(field->textBounds(), bounds);
    }
    // Twelve letters on one line need 118 units and would shrink to a sixth. Breaking inside the
    // word keeps them larger.
    const auto field = makeField(20, 30, "abcdefghijkl");
    field->setShrinkToFit(true);
    EXPECT_GT(field->textBounds().height, 20) << "on one line nobody could read it";
}

TEST_F(TextFieldTest, KeepsALineWholeWithoutWordWrap) {
    const auto field = makeField(24, 100, "ab cd\nef");
    field->setWordWrap(false);
    // Without word wrap only the \n breaks the text. Shrinking then has to follow the longest
    // line: 48 units in a box of 24 halve the size.
    EXPECT_EQ(field->textBounds(), Rectangle(0, 2, 48, 20)); // it sticks out
    field->setShrinkToFit(true);
    expectNear(field->textBounds(), {0, 1, 24, 10});
}

// Digits cut from an atlas count their offsets from the middle of the box.
TEST_F(TextFieldTest, CentresGlyphsThatWereAddedByHand) {
    const auto font = std::make_shared<BitmapFont>();
    font->addGlyph('7', {std::make_shared<Texture>(Bitmap(40, 46)), 0, -23, 33});
    const auto field = create<TextField>(200, 100, "77");
    field->setFont(font, font->size());
    // The two digits take 33 + 40 = 73 units. The offset of -23, half the height of 46, counts
    // from the middle at 50 and puts the top at 27.
    EXPECT_EQ(field->textBounds(), Rectangle((200 - 73) / 2.0, 27, 73, 46));
}

// Its lines are counted before anybody knows how large they will be drawn.
TEST_F(TextFieldTest, BreaksTheSystemFontAlikeAtEverySize) {
    // Rounded letter widths would shift a break at some widths only, so each one is tried. The
    // text is always laid out at size 80; just the pixel size of the font changes.
    for (int width = 600; width < 1200; ++width) {
        const auto linesAt = [width](int pixels) {
            SystemFont& font = *single<SystemFonts>().find(pixels, true);
            return std::lround(TextLayout(U"Nichts wird gespeichert", font, 80, width).height() / 80);
        };
        for (const int pixels : {12, 38, 128}) {
            EXPECT_EQ(linesAt(pixels), linesAt(80)) << pixels << " pixels, in " << width;
        }
    }
}

TEST_F(TextFieldTest, JoinsArabicLetters) {
    const auto field = create<TextField>(1000, 100);
    field->setSystemFont(50);
    const auto widthOf = [&field](const std::string& text) {
        field->setText(text);
        return field->textBounds().width;
    };
    // Three separate letters would be three times as wide as one. Less than 2.5 times shows that
    // they were joined.
    EXPECT_LT(widthOf("ببب"), 2.5 * widthOf("ب")); // which is short inside of a word
}

TEST_F(TextFieldTest, ShowsEveryScriptInTheSystemFont) {
    const auto field = create<TextField>(1000, 100);
    field->setSystemFont(50);
    // Characters that the font lacks, and bytes that are no valid UTF-8 such as \xFF, must still
    // show something of a visible size in the middle of the field.
    for (const char* const text : {"Zoë", "Дмитрий", "\xF3\xB0\x80\x80", "\xFF"}) {
        field->setText(text);
        const Rectangle bounds = field->textBounds();
        EXPECT_GT(bounds.width, 20) << text;
        EXPECT_GT(bounds.height, 30) << text;
        EXPECT_NEAR(bounds.x + bounds.width / 2, 500, 3) << text;
    }
}

} // namespace
