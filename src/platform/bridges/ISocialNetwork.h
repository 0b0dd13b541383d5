#pragma once

#include "runtime/Signal.h"
#include "runtime/Single.h"

#include <string>

// The social network's part on the device: single<ISocialNetwork>(). The login outlives the game. This one is for
// devices without it.
class ISocialNetwork {
public:
    virtual ~ISocialNetwork() = default;

    virtual bool supported() const { return false; }

    virtual bool loggedIn() const { return false; }
    virtual std::string accessToken() const { return {}; } // empty while nobody is logged in
    virtual void logOut() {}

    // Also when nobody has asked for it: a login can expire.
    Signal<> loggedInSignal;
    Signal<> loggedOutSignal;
};
