#include "view/components/TransformationEffect.h"

#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/UIElement.h"

void TransformationEffect::prepare(const UIElement& element) {
    _width = element.width();
    _height = element.height();
    _positions.clear();
    for (const auto& child : element.children()) {
        _positions[child] = element.localToGlobal({child->x(), child->y()});
    }
}

void TransformationEffect::play(UIElement& element) {
    const Point growth{half(element.width() - _width) * 1.0, half(element.height() - _height) * 1.0};
    for (const auto& child : element.children()) {
        const auto before = _positions.find(child);
        if (before == _positions.end()) {
            continue;
        }
        const int x = toInt32(child->x());
        const int y = toInt32(child->y());
        const Point start = element.globalToLocal(before->second) + growth;
        child->setPosition(start.x, start.y);
        tween(*child, {{X, 1.0 * x}, {Y, 1.0 * y}}, 1, {.curve = "easeInOutBack"});
    }
    _positions.clear();
}
