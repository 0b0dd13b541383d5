#pragma once

#include <cstdlib>

// How often to measure: so many times, or as often as ROUNDS says.
inline int rounds(int usual) {
    const char* const wanted = std::getenv("ROUNDS");
    return wanted ? std::atoi(wanted) : usual;
}
