/*
 * Gives the children the element's size and redraws those that are elements themselves, so that
 * their contents follow at once. Debug aids keep their own size.
 */
#include "view/components/layouts/FitChildrenLayout.h"

#include "view/components/UIElement.h"

void FitChildrenLayout::position(UIElement& element) {
    for (const auto& child : element.children()) {
        if (element.isDebugAid(*child)) {
            continue;
        }
        child->setWidth(element.width());
        child->setHeight(element.height());
        if (const auto childElement = std::dynamic_pointer_cast<UIElement>(child)) {
            childElement->draw();
        }
    }
}
