#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// The game's rules for turning reals into whole numbers and texts. Nobody casts a real by himself: out of
// range that is undefined.

// The fraction is cut and the rest wrapped to 32 bits; not-a-number and infinity give 0.
std::int32_t toInt32(double value);
std::uint32_t toUint32(double value);

// toInt32, then half of it rounded down: -11 gives -6.
std::int32_t half(double value);

// A whole size between 1 and 2^31 - 1.
std::int32_t clampSize(double value);

// Rounded to so many decimals, halves upwards.
double setPrecision(double value, int decimals);

// The shortest text that reads back to the same value, without exponent where people would write none.
std::string numberText(double value);

// Reads a decimal number with blanks around it: nothing gives 0, any other text not-a-number.
double parseNumber(std::string_view text);
