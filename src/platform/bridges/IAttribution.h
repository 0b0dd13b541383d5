#pragma once

#include "runtime/Single.h"

#include <string>

struct AttributionSettings {
    std::string iosAppId;
    std::string androidAppId;
    std::string currencyKey;
};

// Tells which advertisement has brought the player: single<IAttribution>(). This one is for devices without.
class IAttribution {
public:
    virtual ~IAttribution() = default;

    virtual bool supported() const { return false; }

    // Once per process.
    virtual void start(const AttributionSettings&) {}
    virtual bool started() const { return false; }

    virtual void sendEvent(
        const std::string& /*name*/, const std::string& /*value*/, const std::string& /*receipt*/) {}
};
