/*
 * Checks the game's texts from the letters up: the choice of font, alignment, line breaks,
 * counting animations, numbers made of atlas pictures, and the wording of goals and limits. The
 * fixture registers a bitmap font with letters of one known size under the big font's name before
 * a test creates a field, so expected bounds can be worked out by hand. It also records the log,
 * where a font that can't be found leaves a message, and drives the loop that the animations run
 * on.
 */
#include "assets/UITextFonts.h"
#include "display/Bitmap.h"
#include "display/BitmapFont.h"
#include "display/BitmapFonts.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "runtime/Files.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/printGeometry.h"
#include "ui/loadAssets.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/text/NumberComponent.h"
#include "view/components/text/UIAutoHeightTextField.h"
#include "view/components/text/UITextFieldValueAnimator.h"

#include <gtest/gtest.h>

namespace {

// In the big font each letter is a block of 20 x 50 units, 12 below the top of its line.
class TextsTest : public testing::Test {
protected:
    TextsTest() {
        // A space moves on by 20 like a letter but has no picture, so it adds nothing to the
        // height that a text covers.
        _font->addGlyph(' ', {.advance = 20});
        // The range ends at 'z', so letters with accents or from other alphabets are missing. The
        // fallback test relies on that.
        for (char32_t letter = '0'; letter <= 'z'; ++letter) {
            _font->addGlyph(letter, {.texture = _block, .offsetY = 12, .advance = 20});
        }
        single<BitmapFonts>().add(UITextFonts::getFontName(UITextFonts::BIG_FONT), _font);
    }

    RecordedLog _log;
    ManualLoop _loop;
    std::shared_ptr<Texture> _block = std::make_shared<Texture>(Bitmap(20, 50));
    // 50 is the size of the font and 80 the distance from line to line, which the heights below
    // are made of.
    std::shared_ptr<BitmapFont> _font = std::make_shared<BitmapFont>(50, 80);
};

TEST_F(TextsTest, FallBackToTheSystemsFontAsAWhole) {
    // Tabs and line ends have no glyph either but don't count as missing. One letter that is
    // missing, as in "Zoë", moves the whole text to the system font, so the two fonts are never
    // mixed in one text.
    const std::pair<std::string, bool> texts[] = {
        {"Play next", true}, {"two\t lines\r\nof it", true}, {"", true}, {"Zoë", false}, {"Play Ж", false}};
    for (const auto& [text, inOurFont] : texts) {
        const auto field = create<UITextField>(UITextFonts::BIG_FONT, 0.75);
        field->setText(text);
        field->setSize(800, 300);
        // The expected bounds come from a plain field with the font set by hand, so the test needs
        // no measures of the system font.
        const auto expected = create<TextField>(800, 300, text);
        if (inOurFont) {
            expected->setFont(_font, 37); // 0.75 of 50, cut
        } else {
            // Unlike the bitmap size, which is cut from 37.5 to 37, this one keeps its fraction.
            expected->setSystemFont(55.5, true);
        }
        EXPECT_EQ(field->textBounds(), expected->textBounds()) << text;
    }
    // The fixture registers no small font, so creating the field throws and leaves one line in the
    // log.
    EXPECT_THROW(create<UITextField>(UITextFonts::SMALL_FONT), Error);
    EXPECT_EQ(_log.count("Bitmap font 'GameFont_20' is not supported!"), 1u);
}

TEST_F(TextsTest, StandByWhatTheirLettersCover) {
    // The letters cover 50 of the field's 100 units, which leaves 0, 25 or 50 above them. The 12
    // units between the top of the line and the letters must not show up in these places.
    const std::pair<VerticalAlign, double> places[] = {
        {VerticalAlign::TOP, 0}, {VerticalAlign::CENTER, 25}, {VerticalAlign::BOTTOM, 50}};
    const auto field = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT, .boundsAlign = true});
    field->setText("abc");
    field->setSize(200, 100);
    for (const auto& [vAlign, top] : places) {
        field->setVAlign(vAlign);
        field->draw();
        // The bounds are relative to the inner text, so its own offset has to be added to get the
        // place within the field.
        EXPECT_EQ(field->textBounds().y + field->children()[0]->y(), top);
    }
    // Three letters of 20 make 60, and the height is that of the letters, not the line's 80.
    field->fitSizeToText();
    EXPECT_EQ(Point(field->width(), field->height()), Point(60, 50));
}

TEST_F(TextsTest, BreakLinesOnlyWhereTheyAreMeantTo) {
    const auto heightOf = [](bool wordWrap) {
        const auto field =
            create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT, .wordWrap = wordWrap});
        // The text is 8 * 20 = 160 wide. In a width of 50 one word of 40 fits but two of 100
        // don't, so wrapping gives three lines.
        field->setText("aa bb cc");
        field->setSize(50, 500);
        return field->textBounds().height;
    };
    EXPECT_EQ(heightOf(false), 50);
    // Bounds end with the letters of the last line: two line steps of 80 and one letter height of
    // 50. The field with automatic height below counts three full lines instead.
    EXPECT_EQ(heightOf(true), 50 + 2 * 80);

    const auto lines = create<UIAutoHeightTextField>(UITextFonts::BIG_FONT, 1, 50);
    lines->setText("aa bb cc");
    EXPECT_EQ(lines->height(), 3 * 80);
    // All 160 units fit now, so the field must shrink back to a single line.
    lines->setWidth(200);
    lines->draw();
    EXPECT_EQ(lines->height(), 80);
}

TEST_F(TextsTest, CountInWholeNumbers) {
    const auto field = create<UITextField>(UITextFonts::BIG_FONT);
    UITextFieldValueAnimator animator(field, 5);
    EXPECT_EQ(field->text(), "5");
    int ends = 0;
    const Callback<> onDone(field->lifetime(), [&] { ++ends; });
    animator.animateToValue(100, 0.5, onDone);
    // This is still within the first animation's 500 ms, so the second one takes over midway. The
    // first must then never report its end.
    _loop.wait(200ms);
    animator.animateToValue(-3, 0.5, onDone);
    // 30 steps of 20 ms make 600 ms, enough for the 500 ms of the animation. Looking at each step
    // catches a fraction that shows for just one frame.
    for (int i = 0; i < 30; ++i) {
        _loop.advance(20ms);
        EXPECT_EQ(field->text().find('.'), std::string::npos);
    }
    EXPECT_EQ(field->text(), "-3");
    EXPECT_EQ(ends, 1) << "the first animation was replaced";
}

TEST_F(TextsTest, ShowNumbersInPicturesOfAnAtlas) {
    TextureAtlas atlas(std::make_shared<Texture>(Bitmap(100, 50)));
    // A glyph is found by the font's name followed by its character. The tiny red 3 is a decoy: if
    // it got into the blue font, the bounds below would be wrong.
    atlas.add("num_blue_small_x", {0, 0, 40, 40});
    atlas.add("num_blue_small_3", {40, 0, 40, 46});
    atlas.add("num_red_big_3", {0, 0, 1, 1});
    const auto& font = FontFactory::BLUE_SMALL_FONT;
    auto& factory = single<FontFactory>();
    EXPECT_FALSE(factory.getSpecialFontTextSprite(font, "3", 100, 100));
    EXPECT_EQ(_log.count("Font num_blue_small_ is not registered!"), 1u);

    factory.registerSpecialFont(atlas, font);
    const auto number = create<NumberComponent>(font, "x");
    // The height is that of the tallest picture in the font, the 3 with 46, although the x that is
    // shown has just 40.
    EXPECT_EQ(number->height(), 46);
    number->setValue(33);
    number->setHAlign(HorizontalAlign::LEFT);
    number->draw();
    // The second draw must not add another text, which the count of children proves.
    number->draw();
    ASSERT_EQ(number->children().size(), 1u);
    // They stand 0.825 of their width apart, on a common middle, and stay in one line whatever the width.
    const auto& digits = static_cast<const TextField&>(*number->children()[0]);
    // 0.825 of 40 is 33. The x and two digits take two such steps and the full width of the last
    // picture, 106 in all.
    EXPECT_EQ(digits.textBounds(), Rectangle(0, 0, 2 * 33 + 40, 46));

    factory.unregisterSpecialFont(font);
    EXPECT_FALSE(factory.getSpecialFontTextSprite(font, "3", 100, 100));
}

TEST_F(TextsTest, TellGoalsAndLimits) {
    // The wording comes from the string assets, so the folder has to be set and the strings loaded
    // before the table below is built.
    single<Files>().setInstallFolder(ASSETS_DIR "/..");
    loadAssets({&Assets::strings()});
    // A limit without a number gives the bare word, 1 takes the singular, and NONE stays empty
    // even with a number.
    const std::pair<std::string, std::string> texts[] = {
        {TextFactory::getConstraintText(LevelConstraintType::MOVES), "Moves"},
        {TextFactory::getConstraintText(LevelConstraintType::MOVES, 1), "1 move"},
        {TextFactory::getConstraintText(LevelConstraintType::TIME, 25), "25 seconds"},
        {TextFactory::getConstraintText(LevelConstraintType::NONE, 25), ""},
        {TextFactory::getConstraintOutText(LevelConstraintType::TIME), "Out of time!"},
        {TextFactory::getGoalText(LevelGoalType::MATCH_GOAL_TILES, 6), "Match 6 gold tiles"},
        {TextFactory::getGoalText(LevelGoalType::UNCOVER_IMAGES, 2), "Free 2 animals"},
        {TextFactory::getGoalTextBanner(LevelGoalType::MATCH_TILES, 40), "Match 40 Tiles!"},
        {TextFactory::getStarScoreText(300, true), "Get 300 points"},
    };
    for (const auto& [text, expected] : texts) {
        EXPECT_EQ(text, expected);
    }
}

TEST_F(TextsTest, RoundShares) {
    // The percentage goes to the nearest multiple of step: 23 becomes 25, and 1 of 8, which is
    // 12.5, goes up to 15. A total of zero gives 0 instead of a division by zero, and a part above
    // the total isn't capped: 6 of 3 are 200.
    const struct {
        std::uint32_t total;
        std::uint32_t part;
        std::uint32_t step;
        std::uint32_t percentage;
    } shares[] = {{100, 21, 5, 20}, {100, 23, 5, 25}, {100, 22, 1, 22}, {8, 1, 5, 15}, {0, 7, 1, 0}, {3, 6, 1, 200}};
    for (const auto& [total, part, step, percentage] : shares) {
        EXPECT_EQ(TextFactory::getRoundedPercentage(total, part, step), percentage) << part << " of " << total;
    }
}

} // namespace
