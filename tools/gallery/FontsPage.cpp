/*
 * Shows how the game's fonts cope with real texts: one message in each language in three styles,
 * then special cases and pictured digits. The constructor works downwards with y, so another
 * language pushes the rest down. addText() and addNumber() give each field a fixed width and a
 * faint outline, against which one can see whether the contents fit.
 */
#include "Page.h"

#include "runtime/Files.h"
#include "runtime/JsonView.h"
#include "runtime/Single.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/text/NumberComponent.h"
#include "view/components/text/UIAutoHeightTextField.h"

namespace {

std::string textIn(const std::string& language) {
    const JsonTree texts = parseJson(single<Files>().read("assets/messages/messages-" + language + ".json").bytes);
    // The result is a string of its own, so it outlasts the tree, which ends with this function.
    return JsonView(texts)["common.localNotifications.dailyBonusMessage"].text();
}

class FontsPage : public Page {
public:
    FontsPage() {
        double y = 110;
        for (const char* language : LANGUAGES) {
            addLabel(60, y, language);
            const std::string text = textIn(language);
            addText(120, y, 560, 40, text, {.font = UITextFonts::SMALL_FONT, .sizeMultiplier = 1.25});
            addText(120, y + 40, 660, 70, text, {.font = UITextFonts::BIG_FONT});
            addText(
                800, y, 680, 110, text, {.font = UITextFonts::BIG_FONT_BORDERED, .color = TextFactory::WHITE_COLOR});
            y += 125;
        }
        addLabel(60, y, "a letter that the font lacks; four lines; as high as its lines");
        addText(60, y + 45, 440, 110, "Zoë and Дмитрий", {.font = UITextFonts::BIG_FONT});
        // Two languages in a row make the text long enough to wrap.
        addText(520, y + 45, 440, 170, textIn("en") + " " + textIn("de"),
            {.font = UITextFonts::BIG_FONT, .wordWrap = true});
        // Gets a width but no height, unlike the fields from addText(); the text decides how high
        // it becomes.
        const auto lines = create<UIAutoHeightTextField>(UITextFonts::BIG_FONT, 0.75, 480, 0xFFE9B0);
        lines->setText(textIn("en") + " " + textIn("de"));
        lines->drawOutline(0xFFFFFF, 0.12);
        add(990, y + 45, lines);

        addLabel(60, y + 245, "pictured digits");
        addNumber(60, y + 290, FontFactory::BLUE_SMALL_FONT);
        addNumber(420, y + 290, FontFactory::RED_BIG_FONT);
        addNumber(780, y + 290, FontFactory::GAME_POINTS_FONT);
        addNumber(1140, y + 290, FontFactory::MAP_LEVEL_BUTTONS_FONT);
    }

private:
    void addText(
        double x, double y, double width, double height, const std::string& text, UITextFieldSettings settings) {
        // The settings came by value, so these changes don't reach the caller. Scaling and
        // alignment are forced for every field, while a colour is filled in only where the caller
        // gave none.
        settings.autoScale = true;
        settings.boundsAlign = true;
        settings.color = settings.color ? settings.color : 0xFFE9B0;
        const auto field = create<UITextField>(settings);
        field->setText(text);
        field->setSize(width, height);
        field->drawOutline(0xFFFFFF, 0.12);
        add(x, y, field);
    }

    void addNumber(double x, double y, const SpecialFont& font) {
        const auto number = create<NumberComponent>(font);
        // Has each of the ten digits once and still fits a signed 32-bit integer.
        number->setValue(1234567890);
        // At half scale this is 300 on the page, which leaves 60 between numbers that start 360
        // apart.
        number->setWidth(600);
        number->setScale(0.5);
        number->drawOutline(0xFFFFFF, 0.12);
        add(x, y, number);
    }
};

} // namespace

std::shared_ptr<Page> createFontsPage() { return create<FontsPage>(); }
