#pragma once

#include "runtime/IHttpClient.h"

struct TrackingAction;

// Sends events to web analytics, each on its own, and forgets them. Without a tracking id it sends nothing.
class GoogleAnalyticsTrackingController {
public:
    // The client is the player's device.
    GoogleAnalyticsTrackingController(std::string trackingId, std::string clientId)
        : _trackingId(std::move(trackingId)), _clientId(std::move(clientId)) {}

    // With what is told of the player beside each event. Blank values are left out.
    void track(const TrackingAction& action, const FormFields& playerFields) const;

private:
    void send(const std::string& hitType, const FormFields& fields) const;

    std::string _trackingId;
    std::string _clientId;
};
