#pragma once

#include "display/Touch.h"

// What the touch listeners are told: those of the target first, then those of its ancestors up to the stage.
class TouchEvent {
public:
    explicit TouchEvent(std::vector<Touch> touches) : _touches(std::move(touches)) {}

    // All touches, whatever their target.
    const std::vector<Touch>& touches() const { return _touches; }

    // The touch of the object or of something in it, or none.
    const Touch* touch(const DisplayObject& object) const;
    const Touch* touch(const DisplayObject& object, TouchPhase phase) const;
    // A touch that ends on the object on which it began: none when the finger slid off, or the system took it away.
    const Touch* tap(const DisplayObject& object) const;

    // No further listener hears of it.
    void stop() { _stopped = true; }
    bool stopped() const { return _stopped; }

    // Calls the touch listeners of one after the other, until it is stopped.
    void tell(const Touch::Receivers& receivers);

private:
    std::vector<Touch> _touches;
    bool _stopped = false;
};
