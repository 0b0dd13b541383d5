#pragma once

#include "display/Point.h"

#include <memory>
#include <vector>

class DisplayObject;

enum class TouchPhase { HOVER, BEGAN, MOVED, ENDED };

// The pointer at one moment. Who hears of a touch is settled when it begins: its target and the ancestors that
// this had then, wherever the pointer goes and whatever becomes of them.
class Touch {
public:
    using Receivers = std::vector<std::shared_ptr<DisplayObject>>;

    Touch(int id, TouchPhase phase, Point position, DisplayObject& target, double time = 0);

    int id() const { return _id; }
    TouchPhase phase() const { return _phase; }
    // In seconds, as the system noted it.
    double time() const { return _time; }

    DisplayObject& target() const { return *_receivers.front(); }
    // The target and its ancestors up to the stage.
    const Receivers& receivers() const { return _receivers; }
    // Whether the target is the object or lies in it.
    bool isIn(const DisplayObject& object) const;

    // The system took the touch away, as when the window is minimised: it has ended, and meant nothing.
    bool cancelled() const { return _cancelled; }
    // Whether the pointer is above the object, or something in it, right now: a finger may have slid off.
    bool isOver(const DisplayObject& object) const;

    // On the stage, or in an object's coordinates.
    Point position() const { return _position; }
    Point startPosition() const { return _startPosition; }
    Point previousPosition() const { return _previousPosition; }
    Point position(const DisplayObject& space) const;
    Point previousPosition(const DisplayObject& space) const;

    // The pointer has gone on.
    void advance(TouchPhase phase, Point position, double time);
    void cancel();

private:
    int _id;
    TouchPhase _phase;
    double _time;
    bool _cancelled = false;
    Point _startPosition;
    Point _position;
    Point _previousPosition;
    Receivers _receivers;
};
