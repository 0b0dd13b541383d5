#pragma once

class UIElement;

// Arranges the children of an element, and may give the element a size.
class ILayout {
public:
    virtual ~ILayout() = default;

    virtual void position(UIElement& element) = 0;
};
