#pragma once

#include "view/components/UIElement.h"

// One colour. An invisible one still catches touches.
class UIColorRectElement : public UIElement {
public:
    explicit UIColorRectElement(std::uint32_t color, double alpha = 1);

    void draw() override;

private:
    std::shared_ptr<Quad> _rect;
};
