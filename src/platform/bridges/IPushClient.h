#pragma once

#include "runtime/Single.h"

#include <string>

// Receives messages that a server sends to the device: single<IPushClient>(). This one is for devices without.
class IPushClient {
public:
    virtual ~IPushClient() = default;

    virtual bool supported() const { return false; }
    virtual bool allowed() const { return false; } // by the player

    // Once per process.
    virtual void start(const std::string& /*applicationId*/, const std::string& /*senderId*/) {}
    virtual bool started() const { return false; }

    // By which the server chooses whom it writes to.
    virtual void setTag(const std::string& /*name*/, const std::string& /*value*/) {}
};
