#pragma once

#include "service/AbstractService.h"

#include <string>

// Lets a server write to the device, and tells it which version runs here. It starts once per process, and not during
// the first launch, so that nobody is asked for his permission before he has played.
class PushNotificationsService : public AbstractService {
public:
    PushNotificationsService(const std::string& applicationId, const std::string& senderId, bool firstLaunch);

    void setVersionTag(const std::string& version);
};
