#pragma once

#include "service/backend/BackendAction.h"

class BackendService;

// Calls of one kind, as a member of BackendService.
class BackendCalls {
public:
    explicit BackendCalls(const BackendService& service) : _service(service) {}
    BackendCalls(const BackendCalls&) = delete;
    BackendCalls& operator=(const BackendCalls&) = delete;

protected:
    // Throws an Error while the service is not ready.
    template <class Action, class... Args>
    std::shared_ptr<Action> call(std::string_view operation, Args&&... args) const {
        return performAction<Action>(readySettings(operation), std::forward<Args>(args)...);
    }

    const BackendSettings& readySettings(std::string_view operation) const;
    const BackendSettings& settings() const;

    const BackendService& _service;
};
