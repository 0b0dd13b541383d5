#pragma once

#include "runtime/SharedObject.h"

#include <memory>
#include <utility>

namespace singles {

template <class T>
inline T* instance = nullptr;

// An interface names its own: the class that the game uses.
template <class T>
T* make() {
    return new T;
}

void add(void (*dispose)());

} // namespace singles

// Puts another instance in the place of the one that the process shares. Tests do so with interfaces.
template <class T>
void setSingle(std::unique_ptr<T> object) {
    if (!singles::instance<T>) {
        singles::add([] {
            delete singles::instance<T>;
            singles::instance<T> = nullptr;
        });
    }
    const std::unique_ptr<T> before(std::exchange(singles::instance<T>, object.release()));
}

// The one instance that the whole process shares, made at its first use.
template <class T>
T& single() {
    if (!singles::instance<T>) {
        setSingle(std::unique_ptr<T>(singles::make<T>()));
    }
    return *singles::instance<T>;
}

// A display object that the process shares: single<SharedLayer<EffectsLayer>>().instance.
template <class T>
struct SharedLayer {
    const std::shared_ptr<T> instance = create<T>();
};

// Frees all of them, newest first: at the end of the process and after every test.
void disposeSingles();
