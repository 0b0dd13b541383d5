#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

// Calls each listener once something is ready: at once when it is, else when it becomes so.
class EmptyReadyDelegate : public Disposable {
public:
    bool ready() const { return _ready; }

    template <auto Method, class Listener>
    void callWhenReady(Listener* listener) {
        callWhenReady(Callback<>::to<Method>(listener));
    }
    void callWhenReady(const Callback<>& listener);

    void setAsReady();
    // Those who come from now on wait for the next time.
    void reset() { _ready = false; }
    // Forgets those who wait.
    void removeAll() { _waiting.removeAll(); }

protected:
    void onDispose() override;

private:
    Delegate<> _waiting;
    bool _ready = false;
};
