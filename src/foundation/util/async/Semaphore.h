#pragma once

#include "runtime/Callback.h"

// Counts things that are under way, and calls back when none is left: once in its life.
class Semaphore {
public:
    Semaphore(unsigned count, Callback<> completeHandler)
        : _initialCount(count), _count(count), _completeHandler(std::move(completeHandler)) {}

    unsigned count() const { return _count; }

    void acquire() {
        ++_initialCount;
        ++_count;
    }
    void release() {
        if (_count > 0 && --_count == 0) {
            std::exchange(_completeHandler, {})();
        }
    }
    // Back to the count at the start and what was acquired since.
    void reset() { _count = _initialCount; }

private:
    unsigned _initialCount;
    unsigned _count;
    Callback<> _completeHandler;
};
