/*
 * Shows a goal as a strip with an icon, a text and, once there is a result, a check or a cross.
 * The constructor asks lookOf for the colours and pictures and builds the children from them, so
 * the state of a line is fixed from then on. Later draws only fit the background and the text to
 * the current size.
 */
#include "view/popups/level/PopupGoalLine.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageScale3.h"

namespace {

struct LineLook {
    // A reference into the loaded assets, so a LineLook is for use on the spot and not for
    // keeping.
    const std::shared_ptr<Texture>& background;
    std::uint32_t textColor;
    std::shared_ptr<Texture> mark = {};
};

LineLook lookOf(std::optional<bool> passed) {
    constexpr std::uint32_t ORANGE_RED = 0xC94D0F;
    const auto& gui = Assets::common().textures.gui;
    // No value means that there is no result yet: the line is neutral and mark stays null, which
    // the constructor checks.
    if (!passed) {
        return {gui.goal_neutral_line_bg, TextFactory::BROWN_DARK_COLOR};
    }
    return *passed ? LineLook{gui.goal_positive_line_bg, TextFactory::GREEN_DARK_COLOR, gui.checkmark_small}
                   : LineLook{gui.goal_negative_line_bg, ORANGE_RED, gui.crossmark_small};
}

constexpr double ICON_X = 50;
constexpr double TEXT_X = 250;

} // namespace

PopupGoalLine::PopupGoalLine(std::shared_ptr<Texture> icon, const std::string& text, std::optional<bool> passed) {
    const LineLook look = lookOf(passed);
    _background = create<ImageScale3>(look.background, 143, 158);
    // Has to come before the icon is placed, which is centred by this height.
    setHeight(_background->height());
    addChild(_background);

    const auto picture = create<Image>(std::move(icon));
    picture->setPosition(ICON_X, half(height() - picture->height()));
    addChild(picture);
    if (look.mark) {
        const auto mark = create<Image>(look.mark);
        // Counted from the corner of the icon, so the mark follows it: with the icon at 50, 20 the
        // mark is at 130, 88.
        mark->setPosition(picture->x() + 80, picture->y() + 68);
        addChild(mark);
    }

    _text = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.7,
        .color = look.textColor,
        .autoScale = true,
        .hAlign = HorizontalAlign::LEFT});
    _text->setPosition(TEXT_X, -4);
    _text->setText(text);
    addChild(_text);
}

void PopupGoalLine::draw() {
    UIElement::draw();
    _background->setSize(width(), height());
    // Leaves the same margin on the right as the icon has on the left: a width of 900 gives the
    // text 900 - 250 - 50 = 600.
    _text->setSize(width() - TEXT_X - ICON_X, height());
}
