/*
 * Passes the clicks and state changes of a TouchHelper on as taps and display states. Both
 * handlers first ask interactionAllowed(), so a disabled control, or one still guarded after a
 * tap, reports neither. Each new state goes through setState(), which tells listeners only of real
 * changes.
 */
#include "view/components/buttons/SpriteInteractionHelper.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"

SpriteInteractionHelper::SpriteInteractionHelper(DisplayObject& object) : _touchHelper(object) {
    _touchHelper.clickedDelegate.addFunction<&SpriteInteractionHelper::touchHelper_clickedHandler>(this);
    _touchHelper.stateChangedDelegate.addFunction<&SpriteInteractionHelper::touchHelper_stateChangedHandler>(this);
}

void SpriteInteractionHelper::setEnabled(bool enabled) {
    if (std::exchange(_enabled, enabled) == enabled) {
        return; // it may be pressed
    }
    // _enabled has already changed, so while the control is being disabled the handlers ignore
    // what the touch helper may still report.
    setState(enabled ? DisplayState::NORMAL : DisplayState::DISABLE);
    enabled ? _touchHelper.enable() : _touchHelper.disable();
}

void SpriteInteractionHelper::touchHelper_clickedHandler() {
    if (interactionAllowed()) {
        setState(DisplayState::NORMAL);
        tapDelegate.call();
        _lastTouchTime = single<EventLoop>().time().monotonicTime();
    }
}

void SpriteInteractionHelper::touchHelper_stateChangedHandler() {
    if (interactionAllowed()) {
        // Pressed wins over hovered when both are true.
        setState(_touchHelper.isPressed()   ? DisplayState::DOWN
                 : _touchHelper.isHovered() ? DisplayState::HOVER
                                            : DisplayState::NORMAL);
    }
}

bool SpriteInteractionHelper::interactionAllowed() const {
    constexpr double GUARD_TIME = 500;
    // 0 means no tap so far, so the first one is never held back. After a tap at 10000, one at
    // 10500 is still ignored and one at 10501 counts.
    const bool guarded = _preventMultiTap && _lastTouchTime > 0 &&
                         single<EventLoop>().time().monotonicTime() <= _lastTouchTime + GUARD_TIME;
    return _enabled && !guarded;
}

void SpriteInteractionHelper::setState(DisplayState state) {
    if (state != _currentState) {
        _currentState = state;
        stateChangeDelegate.call(state);
    }
}
