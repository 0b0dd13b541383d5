#pragma once

#include "display/Container.h"
#include "util/delegate/Delegate.h"

class Quad;

// Shows which part of the log is seen. Its seeker can be dragged.
class GWLoggerScroller : public Container {
public:
    GWLoggerScroller();

    // When the player drags the seeker.
    Delegate<> changedDelegate;

    double position() const { return _position; } // 0 at the top, 1 at the bottom
    void setPosition(double position);

    // The ratio is the part of the log that is seen.
    void setExtent(double height, double contentRatio);

private:
    void seeker_touchHandler(TouchEvent& event);
    double way() const; // of the seeker, from top to bottom

    std::shared_ptr<Quad> _border;
    std::shared_ptr<Quad> _track;
    std::shared_ptr<Quad> _seeker;
    double _height = 0;
    double _position = 1;
    double _grip = 0; // where in the seeker it was pressed
};
