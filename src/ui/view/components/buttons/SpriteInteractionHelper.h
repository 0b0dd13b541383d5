#pragma once

#include "view/support/TouchHelper.h"

enum class DisplayState { NORMAL, DOWN, HOVER, DISABLE };

// Turns the touches of an object into the states of a control, and into taps.
class SpriteInteractionHelper : public Disposable {
public:
    // The object outlives the helper.
    explicit SpriteInteractionHelper(DisplayObject& object);

    Delegate<DisplayState> stateChangeDelegate;
    Delegate<> tapDelegate;

    DisplayState currentState() const { return _currentState; }

    // After a tap nothing happens for half a second.
    void setPreventMultiTap(bool preventMultiTap) { _preventMultiTap = preventMultiTap; }

    bool enabled() const { return _enabled; }
    void setEnabled(bool enabled);

protected:
    void onDispose() override { _touchHelper.dispose(); }

private:
    void touchHelper_clickedHandler();
    void touchHelper_stateChangedHandler();
    bool interactionAllowed() const;
    void setState(DisplayState state);

    TouchHelper _touchHelper;
    DisplayState _currentState = DisplayState::NORMAL;
    bool _enabled = true;
    bool _preventMultiTap = false;
    double _lastTouchTime = 0; // milliseconds
};
