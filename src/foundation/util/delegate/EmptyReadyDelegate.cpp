/*
 * Listeners that come early wait in a delegate; turning ready empties it and calls them, while
 * disposal drops them and later calls have no effect.
 */
#include "util/delegate/EmptyReadyDelegate.h"

void EmptyReadyDelegate::callWhenReady(const Callback<>& listener) {
    if (disposed()) {
        return;
    }
    if (_ready) {
        listener();
    } else {
        _waiting.addFunction(listener);
    }
}

void EmptyReadyDelegate::setAsReady() {
    if (!disposed() && !_ready) {
        // Set before the calls, so a listener that asks again during one is called at once.
        _ready = true;
        std::exchange(_waiting, {}).call(); // a listener may reset this and wait again
    }
}

void EmptyReadyDelegate::onDispose() {
    _ready = false;
    removeAll();
}
