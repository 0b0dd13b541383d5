#pragma once

#include "runtime/Callback.h"

#include <set>

class Disposable;

// Knows who holds it, and calls back each time that the last holder has released it.
class AdvancedSemaphore {
public:
    explicit AdvancedSemaphore(Callback<> completeHandler) : _completeHandler(std::move(completeHandler)) {}

    // Whether the object has become a holder.
    bool acquire(const Disposable& object) { return _holders.insert(&object).second; }
    // Whether the object was one.
    bool release(const Disposable& object) {
        const bool held = _holders.erase(&object) > 0;
        if (held && _holders.empty()) {
            _completeHandler();
        }
        return held;
    }
    void reset() { _holders.clear(); }

private:
    std::set<const Disposable*> _holders;
    Callback<> _completeHandler;
};
