/*
 * Sends the claim as a changing call and keeps the time of the next one from the reply.
 */
#pragma once

#include "service/backend/BackendAction.h"

// Claims the daily reward, which the game picks by itself.
class FreeSpinBackendAction : public BackendAction {
public:
    explicit FreeSpinBackendAction(const BackendSettings& backend)
        : BackendAction(backend, "wheel.json", {{"a", "freeSpinWithoutGrant"}}, Kind::WRITE) {}

    std::int32_t nextWheelAvailableAt() const { return _nextWheelAvailableAt; } // in seconds

protected:
    HttpRequest getRequest() const override {
        // The base builds the whole request first; the shift is then added to it.
        HttpRequest request = BackendAction::getRequest();
        addTimeShift(request);
        return request;
    }
    void readReply(JsonView reply) override { _nextWheelAvailableAt = reply["nextWheelAvailableAt"].int32(); }

private:
    // Stays 0 until a valid reply has been read, so it means nothing after a failure.
    std::int32_t _nextWheelAvailableAt = 0;
};
