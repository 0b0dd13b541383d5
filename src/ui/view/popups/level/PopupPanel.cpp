/*
 * Frames a given content element with a background picture and a title. The panel takes its size
 * from the picture, and draw arranges title and content within it.
 */
#include "view/popups/level/PopupPanel.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"
#include "view/popups/TitleComponent.h"

PopupPanel::PopupPanel(const std::string& title, std::shared_ptr<UIElement> content, bool small)
    : _title(create<TitleComponent>()), _content(std::move(content)) {
    const auto& gui = Assets::common().textures.gui;
    const auto background = create<Image>(small ? gui.popup_small_panel : gui.popup_panel);
    setWidth(background->width());
    setHeight(background->height());
    addChild(background);
    addChild(_content);
    _title->setText(title);
    addChild(_title);
}

void PopupPanel::draw() {
    constexpr double TITLE_BELOW_EDGE = 15; // its middle
    UIElement::draw();
    _title->setSize(0.65 * width(), _title->height());
    _title->setPosition(half(width() - _title->width()), TITLE_BELOW_EDGE - half(_title->height()));
    _content->setSize(width(), _content->height());
    // Sits 25 below the middle: content of 300 in a panel of 400 starts at 50 + 25 = 75.
    _content->setY(half(height() - _content->height()) + 25);
}
