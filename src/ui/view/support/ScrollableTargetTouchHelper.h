#pragma once

#include "view/support/TouchHelper.h"
#include "view/support/TouchScrollModel.h"

// For what can be scrolled: any movement makes a touch a scroll, and a scroll is no click.
class ScrollableTargetTouchHelper : public TouchHelper {
public:
    explicit ScrollableTargetTouchHelper(DisplayObject& target) : TouchHelper(target), _touchScroll(target) {}

    Delegate<> scrollBeganDelegate;
    // The movement since the last time, and since the touch began.
    Delegate<Point, Point> scrollPerformedDelegate;
    // The last movement against the finger's, its speed a second if it had any, and how long it took in seconds.
    Delegate<Point, std::optional<Point>, double> scrollEndedDelegate;

protected:
    void handleTouchBegan(const Touch& touch) override;
    void handleTouchMove(const Touch& touch) override;
    void handleTouchEnded(const Touch& touch) override;

private:
    TouchScrollModel _touchScroll;
    bool _isTapTouch = false;
};
