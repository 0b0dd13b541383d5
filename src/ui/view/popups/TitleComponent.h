#pragma once

#include "view/components/UIElement.h"

class UITextField;

// The title of a panel, on a bar.
class TitleComponent : public UIElement {
public:
    TitleComponent();

    void setText(const std::string& text);

    void draw() override;

protected:
    struct TextSettings {
        double sizeMultiplier;
        std::uint32_t color;
        double y;
        double height;
        double widthRatio; // the part of the bar that a text may fill
        double maxBarWidth = 0; // up to which a long text widens the bar, on both sides
    };

    TitleComponent(std::shared_ptr<UIElement> bar, const TextSettings& text);

private:
    std::shared_ptr<UIElement> _bar;
    TextSettings _textSettings;
    std::shared_ptr<UITextField> _field;
};
