#pragma once

#include "runtime/Signal.h"
#include "runtime/Single.h"
#include "runtime/Timers.h"

#include <string>

struct LocalNotification {
    std::string title;
    std::string message;
    std::string actionLabel; // of the button that opens the game
};

// What the device shows while the game is closed: single<ILocalNotifications>(). The first notification asks the
// player for his permission, where there is need. This one is for devices that show nothing.
class ILocalNotifications {
public:
    virtual ~ILocalNotifications() = default;

    // In place of the one with the same id.
    virtual void schedule(int /*id*/, Timers::Delay /*delay*/, const LocalNotification&) {}
    virtual void cancel(int /*id*/) {}
    virtual void cancelAll() {}
    virtual void setBadgeNumber(unsigned /*number*/) {} // on the game's icon; 0 is none

    // One has come while the game runs.
    Signal<> receivedSignal;
};
