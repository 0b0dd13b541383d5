#pragma once

#include "runtime/Callback.h"
#include "runtime/SharedObject.h"
#include "tween/Curve.h"

// A progress from 0 to 1, for movements that work out their own positions from it.
class CustomTween : public SharedObject {
public:
    explicit CustomTween(double seconds, Curve curve = "linear") : _seconds(seconds), _curve(curve) {}

    double h() const { return _h; }
    virtual void setH(double h) { _h = h; }

    void start(double delay = 0, Callback<> onDone = {});

private:
    double _seconds;
    Curve _curve;
    double _h = 0;
};
