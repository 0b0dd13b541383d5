#pragma once

#include <string>

// When this installation began, and the number that tells it from others. It is written once, and twice: without the
// seed nobody could open the player's database again.
struct FirstLaunch {
    double date; // milliseconds
    std::string version; // of the application
    double deviceSeed; // at least 0 and below 1
    bool isNow;
    bool isStored = true; // else the next start begins anew, and could open no database of this one
};

FirstLaunch readFirstLaunch();
