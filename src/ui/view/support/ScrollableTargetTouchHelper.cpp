/*
 * Sorts touches into taps and scrolls, and passes the end of a touch to the base class, which
 * calls the click, only for a tap.
 */
#include "view/support/ScrollableTargetTouchHelper.h"

void ScrollableTargetTouchHelper::handleTouchBegan(const Touch& touch) {
    _isTapTouch = true;
    // Called for a tap too, since nothing has moved yet; no scrollEndedDelegate follows then.
    scrollBeganDelegate.call();
    TouchHelper::handleTouchBegan(touch);
}

void ScrollableTargetTouchHelper::handleTouchMove(const Touch& touch) {
    _isTapTouch = false;
    _touchScroll.updateInfo(touch);
    TouchHelper::handleTouchMove(touch);
    scrollPerformedDelegate.call(_touchScroll.currentTouchMovement(), _touchScroll.accumulatedScrollDistance());
}

void ScrollableTargetTouchHelper::handleTouchEnded(const Touch& touch) {
    if (_isTapTouch) {
        TouchHelper::handleTouchEnded(touch);
    } else {
        _touchScroll.updateInfo(touch);
        scrollEndedDelegate.call(_touchScroll.currentTouchMovement(), _touchScroll.finalScrollMoveSpeed(),
            _touchScroll.finalScrollDuration());
    }
    // Comes after the delegate, whose arguments are read from the model.
    _touchScroll.reset();
}
