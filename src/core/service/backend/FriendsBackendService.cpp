/*
 * Fetches the friends, with or without clearing the server's cache first. The combined action
 * makes two calls in a row: start() clears the cache, its handler asks for the friends, and the
 * last handler takes over list and result. A failure of the first call ends it without the second.
 */
#include "service/backend/FriendsBackendService.h"

#include "service/backend/BackendService.h"

void InvalidateFriendsBackendAction::start() {
    AbstractAction::start();
    _service.friends.invalidateFriendsCache()
        ->triggerOnComplete<&InvalidateFriendsBackendAction::cache_invalidatedHandler>(this);
}

void InvalidateFriendsBackendAction::cache_invalidatedHandler(const AbstractAction& action) {
    if (!action.success()) {
        setComplete(false, action.errorMessage());
    } else if (!_service.ready()) {
        setComplete(false, "Backend service is not ready!");
    } else {
        _service.friends.getFriends()->triggerOnComplete<&InvalidateFriendsBackendAction::friends_receivedHandler>(
            this);
    }
}

void InvalidateFriendsBackendAction::friends_receivedHandler(const GetFriendsBackendAction& action) {
    // Copied before setComplete(), as whoever hears of the completion may read friends() at once.
    _friends = action.friends();
    setComplete(action.success(), action.errorMessage());
}

std::shared_ptr<GetFriendsBackendAction> FriendsBackendService::getFriends() const {
    return call<GetFriendsBackendAction>("getFriends");
}

std::shared_ptr<InvalidateFriendsBackendAction> FriendsBackendService::invalidateFriends() const {
    // Tested before the action exists, so that the Error names this operation and not the inner
    // call.
    _service.requireReady("invalidateFriends");
    return performAction<InvalidateFriendsBackendAction>(_service);
}

std::shared_ptr<BackendAction> FriendsBackendService::invalidateFriendsCache() const {
    return call<BackendAction>("invalidateFriendsCache", "game.json", FormFields{{"a", "invalidateUserFriendsCache"}},
        BackendAction::Kind::WRITE);
}
