#pragma once

#include <string>

// The key of the player's database: always the same for one installation, whose seed lies in FirstLaunch.
std::string databaseKey(double deviceSeed);
