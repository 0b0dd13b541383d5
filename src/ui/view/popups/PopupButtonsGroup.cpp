#include "view/popups/PopupButtonsGroup.h"

#include "runtime/Numbers.h"

#include <algorithm>

std::shared_ptr<StyleButton> PopupButtonsGroup::addButton(
    ButtonStyle style, const std::string& label, std::shared_ptr<DisplayObject> icon, double sizeMultiplier) {
    return addButtonAt(style, label, static_cast<int>(children().size()), std::move(icon), sizeMultiplier);
}

std::shared_ptr<StyleButton> PopupButtonsGroup::addButtonAt(ButtonStyle style, const std::string& label, int index,
    std::shared_ptr<DisplayObject> icon, double sizeMultiplier) {
    if (style == ButtonStyle::GREEN_BIG_BUTTON) {
        sizeMultiplier *= StyleButton::MAIN_LABEL_SIZE;
    }
    StyleButton::LabelOptions labelOptions{.sizeMultiplier = sizeMultiplier};
    if (icon) {
        const int left = style == ButtonStyle::GREEN_SMALL_BUTTON ? 50 : 60;
        labelOptions.margins = {.top = 25, .right = 25, .bottom = 30, .left = left};
    }
    auto button = create<StyleButton>(style, labelOptions);
    if (icon) {
        button->setIcon(std::move(icon), {-15, 0});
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
    for (const auto& button : children()) {
        height = std::max<double>(height, static_cast<UIElement&>(*button).heightWithScale());
    }
    for (const auto& button : children()) {
        button->setY(half(height - static_cast<UIElement&>(*button).heightWithScale()));
    }
    setHeight(height);
    StyleButtonsGroup::draw();
    setPivotX(half(width()));
}
