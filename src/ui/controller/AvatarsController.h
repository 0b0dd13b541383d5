#pragma once

#include "runtime/Disposable.h"

class FacebookModel;

// Tells the faces' cache whom the player knows, and lets it forget them when he logs out.
class AvatarsController : public Disposable {
public:
    explicit AvatarsController(FacebookModel& facebook);

private:
    void facebook_connectedStateChangedHandler();
    void facebook_peopleChangedHandler();

    FacebookModel& _facebook;
};
