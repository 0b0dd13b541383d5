#include "display/Stage.h"

#include <algorithm>

Stage::Stage() { _stage = this; }

void Stage::fitTo(int windowWidth, int windowHeight) {
    const double scale = SHORT_SIDE / std::min(windowWidth, windowHeight);
    _width = windowWidth * scale;
    _height = windowHeight * scale;
}

DisplayObject* Stage::hitTest(Point point) {
    DisplayObject* const hit = visible() && touchable() ? Container::hitTest(point) : nullptr;
    return hit ? hit : this;
}

bool Stage::isTouchOver(const DisplayObject& object, Point position) { return object.contains(*hitTest(position)); }
