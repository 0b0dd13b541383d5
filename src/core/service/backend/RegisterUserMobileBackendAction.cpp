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
    if (const JsonView time = reply["nextWheelAvailableAt"]; time.truthy()) {
        _nextWheelAvailableAt = time.real();
    }
    if (const JsonView time = reply["timestamp"]; time.present()) {
        Clock::setTime(time.real() * 1000);
    }
}
