#pragma once

#include "runtime/Timers.h"
#include "view/animations/DisplayObjectAnimation.h"
#include "view/components/UIElement.h"

class Image;

// The places of the three stars that a level can bring.
class PopupsStarsView : public UIElement {
public:
    // Called whenever a star lands.
    explicit PopupsStarsView(Callback<> impactHandler);

    // Stars that fly in come one after the other.
    void show(int count, bool flyIn);
    // Puts those in flight into their places.
    void stop();

private:
    static constexpr int MAX_STARS = 3;

    void flyIn(int index, double delay);
    void star_landedHandler(int index);

    Callback<> _impactHandler;
    std::array<std::shared_ptr<Image>, MAX_STARS> _stars;
    std::array<std::shared_ptr<Image>, MAX_STARS> _effects; // flash up behind a star that lands
    std::array<DisplayObjectAnimation, MAX_STARS> _flights;
    std::array<TimerId, MAX_STARS> _sounds;
};
