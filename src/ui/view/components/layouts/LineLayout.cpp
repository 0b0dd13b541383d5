/*
 * Puts children one after another along a line, then sizes the element to the line's length.
 * Placing and measuring happen in one pass, so a child's size must be right before position is
 * called.
 */
#include "view/components/layouts/LineLayout.h"

#include "runtime/Numbers.h"
#include "view/components/UIElement.h"

#include <algorithm>

namespace {

// The extent on screen. That of an element leaves its scale out.
std::pair<int, int> extentOf(const DisplayObject& child) {
    if (const auto* element = dynamic_cast<const UIElement*>(&child)) {
        return {element->widthWithScale(), element->heightWithScale()};
    }
    return {toInt32(child.width()), toInt32(child.height())};
}

} // namespace

void LineLayout::position(UIElement& element) {
    const bool horizontal = _direction == Direction::HORIZONTAL;
    int end = 0;
    int thickest = 0;
    for (const auto& child : element.children()) {
        // Skipped children take neither room nor a gap.
        if (element.isDebugAid(*child) || (_options.skipInvisibleItems && !child->visible())) {
            continue;
        }
        // Clears old offsets while the flag is set. It is unset at the end, so later runs leave
        // positions across the line alone.
        if (_resetPositions) {
            child->setPosition(0, 0);
        }
        const auto [width, height] = extentOf(*child);
        horizontal ? child->setX(end) : child->setY(end);
        end += (horizontal ? width : height) + _options.gap;
        thickest = std::max(thickest, horizontal ? height : width);
    }
    // Takes off the gap that follows the last child. Children of 30 and 50 with a gap of 10 bring
    // the end to 100 and the length to 90.
    const int length = end - _options.gap;
    horizontal ? element.setWidth(length) : element.setHeight(length);
    if (_options.adjustContainerBothSizes) {
        horizontal ? element.setHeight(thickest) : element.setWidth(thickest);
    }
    _resetPositions = false;
}
