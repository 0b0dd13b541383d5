#pragma once

#include "display/Point.h"
#include "view/animations/CustomTween.h"

class DisplayObject;

// Brings an object to a point, with one turn around it.
class SpiralAnimation : public CustomTween {
public:
    SpiralAnimation(std::shared_ptr<DisplayObject> target, Point end, double seconds, Curve curve, bool clockwise);

    void setH(double h) override;

private:
    std::shared_ptr<DisplayObject> _target;
    Point _end;
    bool _clockwise;
    double _startRadius;
    double _startAngle;
};
