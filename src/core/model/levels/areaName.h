#pragma once

#include <string>

// What the player reads, in the language that is loaded.
std::string areaName(int areaIndex);
