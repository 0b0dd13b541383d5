#pragma once

#include <string>

// Random texts by which the backend tells requests apart.
class Tokens {
public:
    // Stays the same while the game runs.
    static const std::string& applicationToken();
    // A new one at each call.
    static std::string ruIdToken();
};
