/*
 * Hands a group of calls the service's settings, with the readiness check before them or without
 * it.
 */
#include "service/backend/BackendCalls.h"

#include "service/backend/BackendService.h"

const BackendSettings& BackendCalls::readySettings(std::string_view operation) const {
    _service.requireReady(operation);
    return settings();
}

const BackendSettings& BackendCalls::settings() const { return _service.settings; }
