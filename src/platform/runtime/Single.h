#pragma once

namespace singles {

template <class T>
inline T* instance = nullptr;

void add(void (*dispose)());

} // namespace singles

// The one instance that the whole process shares, made at its first use.
template <class T>
T& single() {
    if (!singles::instance<T>) {
        singles::instance<T> = new T;
        singles::add([] {
            delete singles::instance<T>;
            singles::instance<T> = nullptr;
        });
    }
    return *singles::instance<T>;
}

// Frees all of them, newest first: at the end of the process and after every test.
void disposeSingles();
