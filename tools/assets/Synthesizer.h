#pragma once

#include <string>
#include <vector>

struct Score;

// The finished sound of a score: left and right in turns, from -1 to 1.
std::vector<float> synthesize(const Score& score, const std::string& soundFont);
