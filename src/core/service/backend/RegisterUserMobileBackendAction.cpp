/*
 * Takes over what the server knows of the player, and sets the game's clock while the reply is
 * being read.
 */
#include "service/backend/RegisterUserMobileBackendAction.h"

#include "util/Clock.h"

HttpRequest RegisterUserMobileBackendAction::getRequest() const {
    HttpRequest request = BackendAction::getRequest();
    addTimeShift(request);
    return request;
}

void RegisterUserMobileBackendAction::readReply(JsonView reply) {
    _friends = readFriends(reply);
    _playerHighScores = readLevelScores(reply);
    for (const auto& [type, id] : reply["openGraphObjects"].members()) {
        _facebookObjectsIds[type] = id.text();
    }
    // A new account may have 0 or null there: its first one is due.
    if (const double time = reply["nextWheelAvailableAt"].real(); time >= 0) {
        // A negative time or NaN fails the test above and leaves this unset.
        _nextWheelAvailableAt = time;
    }
    if (const JsonView time = reply["timestamp"]; time.present()) {
        // The timestamp is taken as seconds and the clock gets thousandths: 1.5 becomes 1500.
        // Without a timestamp the clock stays as it is.
        Clock::setTime(time.real() * 1000);
    }
}
