#pragma once

#include "display/Point.h"
#include "runtime/Callback.h"
#include "runtime/SharedObject.h"
#include "tween/Curve.h"

class DisplayObject;

// Brings an object to a point, with one turn around it.
class SpiralAnimation : public SharedObject {
public:
    SpiralAnimation(std::shared_ptr<DisplayObject> target, Point end, bool clockwise);

    void start(double seconds, Curve curve, Callback<> onDone);

    // How far it has come, from 0 to 1.
    double progress() const { return _progress; }
    void setProgress(double progress);

private:
    std::shared_ptr<DisplayObject> _target;
    Point _end;
    bool _clockwise;
    double _startRadius;
    double _startAngle;
    double _progress = 0;
};
