/*
 * Offers a request to the given people in a chain of dialogs. showDialog() takes the next group
 * and moves the count on, and the answer either opens another dialog or completes the action. The
 * people reached add up in _sentRequests, which also decides whether a broken chain is still a
 * success.
 */
#include "service/fb/actions/SendRequestFacebookServiceAction.h"

#include "bridges/ISocialNetwork.h"
#include "runtime/JsonView.h"

#include <nlohmann/json.hpp>
#include <span>

namespace {

std::string joined(std::span<const std::string> texts) {
    std::string list;
    for (const std::string& text : texts) {
        list += list.empty() ? text : "," + text;
    }
    return list;
}

} // namespace

void SendRequestFacebookServiceAction::start() {
    AbstractAction::start();
    if (single<ISocialNetwork>().loggedIn()) {
        showDialog();
    } else {
        setComplete(false, "Not connected to Facebook!");
    }
}

void SendRequestFacebookServiceAction::showDialog() {
    const std::size_t first = _offeredCount;
    // With 120 people the dialogs offer 0 to 49, 50 to 99 and 100 to 119. With none, one dialog
    // still opens, without recipients.
    _offeredCount = std::min(first + MAX_RECIPIENTS_COUNT, _uids.size());
    // The type and key travel as JSON text in the data, which is where
    // GetAppRequestsFacebookServiceAction looks for them.
    SocialRequest request{
        .message = _data.message,
        .title = _data.title,
        .data = writeJson({{"type", _data.type}, {"key", _data.key}}),
        .filters = joined(_data.filters),
        .recipients = joined(std::span(_uids).subspan(first, _offeredCount - first)),
    };
    if (_data.action) {
        request.actionType = ::toString(_data.action->type);
        request.objectId = _data.action->objectId;
    }
    single<ISocialNetwork>().showRequestDialog(
        request, Callback<const SocialAnswer&>::to<&SendRequestFacebookServiceAction::dialog_answeredHandler>(this));
}

// The next fifty follow, whomever the player has chosen of these.
void SendRequestFacebookServiceAction::dialog_answeredHandler(const SocialAnswer& answer) {
    if (answer.cancelled) {
        // Closing the first dialog is a failure; closing a later one is a success if somebody was
        // reached before.
        setComplete(!_sentRequests.empty(), "The Request Dialog was cancelled by user.");
    } else if (!answer.success) {
        setComplete(!_sentRequests.empty(), "The Request Dialog has failed: " + answer.message);
    } else {
        // Only those whom the answer names are recorded, not all who were offered.
        for (const std::string& uid : answer.recipients) {
            _sentRequests.push_back({answer.requestId, uid});
        }
        if (_offeredCount < _uids.size()) {
            showDialog();
        } else {
            setComplete();
        }
    }
}
