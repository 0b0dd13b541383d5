/*
 * Turns the target's touch events into two flags and two delegates. target_touchHandler() updates
 * the hover flag, hands the touch to one of the virtual handlers, and then compares both flags
 * with their values before, so one event reports at most one change of state. A click is called
 * from within the end handler, and so before that change is reported.
 */
#include "view/support/TouchHelper.h"

#include "display/Stage.h"
#include "display/TouchEvent.h"

TouchHelper::TouchHelper(DisplayObject& target) : _target(target) { enable(); }

void TouchHelper::enable() { _target.touchSignal().addFunction<&TouchHelper::target_touchHandler>(this); }

void TouchHelper::disable() {
    _target.touchSignal().removeFunction<&TouchHelper::target_touchHandler>(this);
    _isPressed = _isHovered = false; // nobody will tell when that ends
}

void TouchHelper::handleTouchBegan(const Touch&) { _isPressed = true; }

// Sliding off the target releases it, and sliding back presses it again.
void TouchHelper::handleTouchMove(const Touch& touch) { _isPressed = touch.isOver(_target); }

void TouchHelper::handleTouchEnded(const Touch& touch) {
    const bool clicked = !touch.cancelled() && touch.isOver(_target);
    // Cleared before the click is called, so that a listener finds the target released.
    _isPressed = false;
    if (clicked) {
        clickedDelegate.call();
    }
}

void TouchHelper::target_touchHandler(TouchEvent& event) {
    const bool wasPressed = _isPressed;
    const bool wasHovered = _isHovered;
    _isHovered = event.touch(_target, TouchPhase::HOVER) != nullptr;
    if (!_target.stage()) { // it has made way under the finger
        _isPressed = _isHovered = false;
    } else if (const Touch* began = event.touch(_target, TouchPhase::BEGAN)) {
        handleTouchBegan(*began);
    } else if (const Touch* moved = event.touch(_target, TouchPhase::MOVED)) {
        handleTouchMove(*moved);
    } else if (const Touch* ended = event.touch(_target, TouchPhase::ENDED)) {
        handleTouchEnded(*ended);
    }
    // A click listener may dispose this helper. disable() then clears the flags, which would look
    // like a change here.
    if (!disposed() && (wasPressed != _isPressed || wasHovered != _isHovered)) {
        stateChangedDelegate.call();
    }
}
