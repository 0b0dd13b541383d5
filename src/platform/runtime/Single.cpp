/*
 * Keeps a stack of functions that each free one shared instance, and empties it from the top.
 */
#include "runtime/Single.h"

#include "runtime/EventLoop.h"

#include <vector>

namespace {

std::vector<void (*)()>& disposers() {
    static std::vector<void (*)()> list;
    return list;
}

} // namespace

void singles::add(void (*dispose)()) { disposers().push_back(dispose); }

void disposeSingles() {
    if (singles::instance<EventLoop>) {
        singles::instance<EventLoop>->disposeRunning(); // while all is there that it refers to
    }
    while (!disposers().empty()) {
        const auto dispose = disposers().back();
        // Taken off before it runs: a destructor that calls single() may add to the list.
        disposers().pop_back();
        dispose();
    }
}
