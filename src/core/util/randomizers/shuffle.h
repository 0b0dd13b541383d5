#pragma once

#include "runtime/Random.h"

#include <utility>

// Puts a list into random order, every order being equally likely.
template <class List>
void shuffle(List& list, IRandom& random) {
    for (std::size_t n = list.size(); n > 0; --n) {
        std::swap(list[n - 1], list[random.index(n)]);
    }
}
