#include "view/support/TouchScrollModel.h"

#include "display/Touch.h"

#include <cmath>

void TouchScrollModel::updateInfo(const Touch& touch) {
    const Point position = touch.position(*_target);
    const Point before = touch.previousPosition(*_target);
    if (touch.phase() == TouchPhase::MOVED) {
        _currentTouchMovement = position - before;
        _accumulatedScrollDistance = _accumulatedScrollDistance + _currentTouchMovement;
        _lastMove = {before, touch.time()};
    } else if (touch.phase() == TouchPhase::ENDED && _lastMove) {
        // Against the finger's motion: added to the place of a list it goes on the way the list was moving.
        _currentTouchMovement = _lastMove->before - position;
        _finalScrollDuration = touch.cancelled() ? INFINITY : touch.time() - _lastMove->time;
        if (_finalScrollDuration > 0) {
            _finalScrollMoveSpeed =
                Point{_currentTouchMovement.x / _finalScrollDuration, _currentTouchMovement.y / _finalScrollDuration};
        }
    }
}
