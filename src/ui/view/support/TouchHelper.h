#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

class DisplayObject;
class Touch;
class TouchEvent;

// Tells whether an object is pressed or hovered, and when it is clicked.
class TouchHelper : public Disposable {
public:
    // The target outlives the helper. Listening begins at once.
    explicit TouchHelper(DisplayObject& target);

    bool isPressed() const { return _isPressed; }
    bool isHovered() const { return _isHovered; }

    Delegate<> stateChangedDelegate;
    Delegate<> clickedDelegate;

    void enable();
    void disable();

protected:
    virtual void handleTouchBegan(const Touch& touch);
    virtual void handleTouchMove(const Touch& touch);
    virtual void handleTouchEnded(const Touch& touch);

    DisplayObject& target() const { return _target; }
    void onDispose() override { disable(); }

private:
    void target_touchHandler(TouchEvent& event);

    DisplayObject& _target;
    bool _isHovered = false;
    bool _isPressed = false;
};
