#pragma once

#include "runtime/Lifetime.h"

// An object whose work ends once: by dispose(), at the latest with its memory. From then on nothing that was
// bound to its lifetime calls it back. dispose() frees no memory, so it may be called inside an own callback.
class Disposable {
public:
    Disposable() = default;
    virtual ~Disposable() = default;
    Disposable(const Disposable&) = delete;
    Disposable& operator=(const Disposable&) = delete;

    void dispose() {
        if (!disposed() && !refusesDisposal()) {
            _lifetime.end();
            onDispose();
        }
    }
    bool disposed() const { return _lifetime.ended(); }

    const Lifetime& lifetime() const { return _lifetime; }

protected:
    // For what outlives whoever disposes it: dispose() then does nothing.
    virtual bool refusesDisposal() const { return false; }

    // Ends what the object started and owns. Called once; a subclass calls its base at the end.
    virtual void onDispose() {}

private:
    Lifetime _lifetime;
};
