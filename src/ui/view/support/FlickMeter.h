#pragma once

#include <vector>

// Tells how far a list glides on when the finger that moves it lets go: ten times the way of its last sixtieth of a
// second. That is measured over the last tenth of a second, since two movements may come at nearly the same moment.
class FlickMeter {
public:
    void reset() { _places.clear(); }
    void moveTo(double position);

    // So many seconds after the last movement. A finger that has come to rest before throws nothing.
    double glide(double rest) const;

private:
    struct Place {
        double time; // milliseconds
        double position;
    };
    std::vector<Place> _places;
};
