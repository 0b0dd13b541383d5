/*
 * Gathers people page by page within one action: getRequest() asks for the current position,
 * readReply() adds the profiles and moves the position on, and proceed() completes or starts the
 * action again. Friends are paged by an offset, people to invite by the network's cursor.
 */
#include "service/fb/actions/GetUsersProfilesFacebookServiceAction.h"

#include "service/fb/actions/GetUserProfileFacebookServiceAction.h"

GetUsersProfilesFacebookServiceAction::GetUsersProfilesFacebookServiceAction(
    std::string accessToken, bool invitable, int pictureSize)
    : AbstractFacebookServiceAction(invitable ? "me/invitable_friends" : "me/friends", std::move(accessToken)),
      _invitable(invitable), _pictureSize(pictureSize) {}

HttpRequest GetUsersProfilesFacebookServiceAction::getRequest() const {
    HttpRequest request = AbstractFacebookServiceAction::getRequest();
    request.fields.insert({{"fields", userProfileFields(_pictureSize)}, {"limit", std::to_string(LIMIT)}});
    if (!_invitable) {
        request.fields.emplace("offset", std::to_string(_offset));
    } else if (!_nextPageCursor.empty()) {
        // The first page is asked for without a cursor.
        request.fields.emplace("after", _nextPageCursor);
    }
    return request;
}

bool GetUsersProfilesFacebookServiceAction::readReply(JsonView reply) {
    if (!reply["data"].isList()) {
        return false;
    }
    const auto entries = reply["data"].elements();
    for (const JsonView entry : entries) {
        // An entry without an id is left out of the profiles but still counts when a page is
        // checked for being full.
        if (auto profile = readUserProfile(entry)) {
            _profiles.push_back(std::move(profile));
        }
    }
    if (_invitable) {
        const JsonView paging = reply["paging"];
        const JsonView cursor = paging["cursors"]["after"];
        // insert() tells whether the cursor is new; one seen before ends the reading, which could
        // otherwise go round forever.
        _hasNextPage = paging["next"].truthy() && cursor.truthy() && _knownPages.insert(cursor.text()).second;
        _nextPageCursor = _hasNextPage ? cursor.text() : "";
    } else {
        // A network that ignores the offset sends the same page again.
        _hasNextPage = entries.size() == LIMIT && _knownPages.insert(entries.front()["id"].text()).second;
        // With 1200 friends the offsets are 0, 500 and 1000, and the last page, holding 200, ends
        // it.
        _offset += LIMIT;
    }
    return true;
}

void GetUsersProfilesFacebookServiceAction::proceed() {
    if (!_hasNextPage) {
        setComplete();
        return;
    }
    const auto kept = shared_from_this(); // a listener may log the player out
    progressDelegate.call();
    // cancel() in a listener disposes of the action, and then no further page may be asked for.
    if (!disposed()) {
        start();
    }
}
