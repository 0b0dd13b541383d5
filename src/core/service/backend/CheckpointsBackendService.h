#pragma once

#include "service/backend/BackendCalls.h"

#include <set>

// Asks which checkpoints the player has reached on any of his devices.
class GetCheckpointsAction : public BackendAction {
public:
    explicit GetCheckpointsAction(const BackendSettings& backend)
        : BackendAction(backend, "gameCheckPoints.json", {{"a", "index"}}) {}

    const std::set<std::string>& checkpoints() const { return _checkpoints; }

protected:
    void readReply(JsonView reply) override;

private:
    std::set<std::string> _checkpoints;
};

// What has happened once and for all.
class CheckpointsBackendService : public BackendCalls {
public:
    using BackendCalls::BackendCalls;

    std::shared_ptr<GetCheckpointsAction> getCheckpoints() const;
    std::shared_ptr<BackendAction> addCheckpoints(const std::set<std::string>& names) const;
};
