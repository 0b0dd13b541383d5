/*
 * Adds buttons to a row and evens them out whenever it is drawn. The adding methods here all end
 * in addCustomButtonAt. Drawing goes over the buttons twice, because the common height and font
 * size are known only when all have been measured.
 */
#include "view/popups/PopupButtonsGroup.h"

#include "runtime/Numbers.h"
#include "view/components/text/UITextField.h"

#include <algorithm>
#include <limits>

std::shared_ptr<StyleButton> PopupButtonsGroup::addButton(
    ButtonStyle style, const std::string& label, std::shared_ptr<DisplayObject> icon, double sizeMultiplier) {
    return addButtonAt(style, label, static_cast<int>(children().size()), std::move(icon), sizeMultiplier);
}

std::shared_ptr<StyleButton> PopupButtonsGroup::addButtonAt(ButtonStyle style, const std::string& label, int index,
    std::shared_ptr<DisplayObject> icon, double sizeMultiplier) {
    // Multiplies what the caller asked for, so his factor still counts for a big button.
    if (style == ButtonStyle::GREEN_BIG_BUTTON) {
        sizeMultiplier *= StyleButton::MAIN_LABEL_SIZE;
    }
    StyleButton::LabelOptions labelOptions{.sizeMultiplier = sizeMultiplier};
    if (icon) {
        const int left = style == ButtonStyle::GREEN_SMALL_BUTTON ? 50 : 60;
        // The wider left margin leaves room for the icon. The margins are given when the button is
        // created, before the icon is set.
        labelOptions.margins = {.top = 25, .right = 25, .bottom = 30, .left = left};
    }
    auto button = create<StyleButton>(style, labelOptions);
    if (icon) {
        button->setIcon(std::move(icon), ICON_CORRECTION);
    }
    button->setText(label);
    addCustomButtonAt(button, index);
    return button;
}

void PopupButtonsGroup::addCustomButton(std::shared_ptr<Button> button) {
    addCustomButtonAt(std::move(button), static_cast<int>(children().size()));
}

void PopupButtonsGroup::draw() {
    double height = 0;
    // The neutral start for a minimum. Labels of 40 and 32 give 32; without any label it stays
    // infinite and is not used.
    double fontSize = std::numeric_limits<double>::infinity();
    for (const auto& child : children()) {
        // The cast is unchecked, so each child has to be a Button.
        const auto& button = static_cast<Button&>(*child);
        height = std::max<double>(height, button.heightWithScale());
        fontSize = std::min(fontSize, button.label() ? button.label()->fontSize() : fontSize);
    }
    for (const auto& child : children()) {
        const auto& button = static_cast<Button&>(*child);
        // In a row 120 high, a button of 80 gets y 20.
        child->setY(half(height - button.heightWithScale()));
        if (button.label()) {
            button.label()->limitFontSize(fontSize);
        }
    }
    setHeight(height);
    StyleButtonsGroup::draw();
    setPivotX(half(width()));
}
