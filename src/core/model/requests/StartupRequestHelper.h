#pragma once

#include "model/requests/RequestType.h"

// What the game proposes to send to friends when the player comes to the map. Each kind rests after he has sent it.
class StartupRequestHelper {
public:
    // One by chance, as the configuration weighs them. None while all rest.
    static std::optional<RequestType> getRequestToSend(bool skipInviteType = false);

    static void onStartupRequestSent(const RequestType& type);
};
