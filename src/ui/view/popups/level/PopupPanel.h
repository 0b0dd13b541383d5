#pragma once

#include "view/components/UIElement.h"

class TitleComponent;

// A panel inside a popup, with its title on the upper edge.
class PopupPanel : public UIElement {
public:
    PopupPanel(const std::string& title, std::shared_ptr<UIElement> content, bool small = false);

    void draw() override;

private:
    std::shared_ptr<TitleComponent> _title;
    std::shared_ptr<UIElement> _content;
};
