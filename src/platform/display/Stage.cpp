/*
 * The root of a display tree, which is its own stage. A touch that hits no child, or comes while
 * the stage is hidden or untouchable, hits the stage itself, so hitTest returns no null.
 */
#include "display/Stage.h"

Stage::Stage() { _stage = this; }

void Stage::setSize(double width, double height) {
    _width = width;
    _height = height;
}

DisplayObject* Stage::hitTest(Point point) {
    DisplayObject* const hit = visible() && touchable() ? Container::hitTest(point) : nullptr;
    return hit ? hit : this;
}

bool Stage::isTouchOver(const DisplayObject& object, Point position) {
    // Counts what lies on top: an object covered by another at this position is not touched.
    return object.contains(*hitTest(globalToLocal(position)));
}
