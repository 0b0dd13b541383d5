#pragma once

#include "display/Point.h"

#include <optional>

class DisplayObject;
class Touch;

// Measures a scroll in the coordinates of what is scrolled.
class TouchScrollModel {
public:
    explicit TouchScrollModel(const DisplayObject& target) : _target(&target) {}

    Point currentTouchMovement() const { return _currentTouchMovement; }
    Point accumulatedScrollDistance() const { return _accumulatedScrollDistance; }
    // Seconds from the last move to the release: infinitely many when the system has taken the touch away.
    double finalScrollDuration() const { return _finalScrollDuration; }
    std::optional<Point> finalScrollMoveSpeed() const { return _finalScrollMoveSpeed; } // units a second

    void updateInfo(const Touch& touch);
    void reset() { *this = TouchScrollModel(*_target); }

private:
    struct Move {
        Point before; // where the finger was before it
        double time;
    };

    const DisplayObject* _target;
    Point _currentTouchMovement;
    Point _accumulatedScrollDistance;
    std::optional<Move> _lastMove;
    double _finalScrollDuration = 0;
    std::optional<Point> _finalScrollMoveSpeed;
};
