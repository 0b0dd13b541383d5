#pragma once

#include "util/delegate/EmptyReadyDelegate.h"

// Holds back what would be wasted while the game is in the background: single<ActiveExecuteHelper>().
class ActiveExecuteHelper {
public:
    ActiveExecuteHelper() { activate(); }

    // Calls back at once, or when the game returns to the foreground.
    template <auto Method, class Listener>
    void call(Listener* listener) {
        _active.callWhenReady<Method>(listener);
    }

    void activate() { _active.setAsReady(); }
    void deactivate() { _active.reset(); }

    // Active again, and what was held back is forgotten.
    void release() {
        _active.removeAll();
        activate();
    }

private:
    EmptyReadyDelegate _active;
};
