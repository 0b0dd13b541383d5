#pragma once

#include "runtime/EventLoop.h"
#include "runtime/Single.h"

#include <utility>

// Ends an object, if there is one, and lets go of it. It may be in the middle of a call.
template <class Pointer>
void disposeObject(Pointer& object) {
    if (object) {
        object->dispose();
        single<EventLoop>().release(std::exchange(object, nullptr));
    }
}
