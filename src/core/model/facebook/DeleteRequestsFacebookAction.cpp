/*
 * Sends a separate deletion for each id at once, sorts the answers into deleted and failed, and
 * completes when the last one is in.
 */
#include "model/facebook/DeleteRequestsFacebookAction.h"

#include "service/fb/actions/DeleteRequestFacebookServiceAction.h"

void DeleteRequestsFacebookAction::start() {
    AbstractAction::start();
    // With no ids no answer would ever come to complete the action.
    if (_ids.empty()) {
        setComplete();
    }
    for (const std::string& id : _ids) {
        performAction<DeleteRequestFacebookServiceAction>(_accessToken, id)
            ->triggerOnComplete<&DeleteRequestsFacebookAction::deletion_completeHandler>(this);
    }
}

void DeleteRequestsFacebookAction::deletion_completeHandler(const DeleteRequestFacebookServiceAction& deletion) {
    (deletion.success() ? _deleted : _failed).push_back(deletion.requestId());
    if (_deleted.size() + _failed.size() < _ids.size()) {
        return;
    }
    std::string failedIds;
    for (const std::string& id : _failed) {
        failedIds += failedIds.empty() ? id : "," + id;
    }
    // Of a, b and c, if only a goes, this is a success whose message ends in "b,c".
    setComplete(!_deleted.empty(), _failed.empty() ? "" : "Failed to delete some requests. Indices: " + failedIds);
}
