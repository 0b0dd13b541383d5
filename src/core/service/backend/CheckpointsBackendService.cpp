/*
 * Collects the player's checkpoints in a set, where a name sent twice counts once, and sends new
 * ones.
 */
#include "service/backend/CheckpointsBackendService.h"

void GetCheckpointsAction::readReply(JsonView reply) {
    for (const JsonView name : reply["checkpoints"].elements()) {
        _checkpoints.insert(name.text());
    }
}

std::shared_ptr<GetCheckpointsAction> CheckpointsBackendService::getCheckpoints() const {
    return call<GetCheckpointsAction>("getCheckpoints");
}

std::shared_ptr<BackendAction> CheckpointsBackendService::addCheckpoints(const std::set<std::string>& names) const {
    FormFields fields = {{"a", "new"}};
    for (const std::string& name : names) {
        fields.emplace("checkpoints", name);
    }
    // Adding changes what the server keeps, so it goes as WRITE and waits its turn behind other
    // changes.
    return call<BackendAction>("addCheckpoints", "gameCheckPoints.json", fields, BackendAction::Kind::WRITE);
}
