/*
 * Follows one pointer from its beginning to its end. The receivers are gathered once, from the
 * target upwards, and isIn asks this list, while isOver asks the stage as it is now. advance and
 * cancel change the phase and positions only.
 */
#include "display/Touch.h"

#include "display/Stage.h"

#include <algorithm>

Touch::Touch(int id, TouchPhase phase, Point position, DisplayObject& target, double time)
    : _id(id), _phase(phase), _time(time), _startPosition(position), _position(position),
      _previousPosition(position) {
    for (DisplayObject* receiver = &target; receiver; receiver = receiver->parent()) {
        // Shared pointers keep the receivers alive until the touch is gone; the target must itself
        // be owned by one.
        _receivers.push_back(std::static_pointer_cast<DisplayObject>(receiver->shared_from_this()));
    }
}

bool Touch::isIn(const DisplayObject& object) const {
    return std::ranges::any_of(_receivers, [&object](const auto& receiver) { return receiver.get() == &object; });
}

bool Touch::isOver(const DisplayObject& object) const {
    return object.stage() && object.stage()->isTouchOver(object, _position);
}

Point Touch::position(const DisplayObject& space) const { return space.globalToLocal(_position); }

Point Touch::previousPosition(const DisplayObject& space) const { return space.globalToLocal(_previousPosition); }

void Touch::advance(TouchPhase phase, Point position, double time) {
    _phase = phase;
    _previousPosition = std::exchange(_position, position);
    _time = time;
}

void Touch::cancel() {
    _phase = TouchPhase::ENDED;
    // Leaves no movement between the two positions.
    _previousPosition = _position;
    _cancelled = true;
}
