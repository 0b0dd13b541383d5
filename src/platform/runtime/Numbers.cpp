/*
 * Converts between doubles, 32-bit integers and text with fixed answers for odd input, where a
 * plain cast would be undefined. The integer conversions rest on toUint32(), which wraps around at
 * 2^32.
 */
#include "runtime/Numbers.h"

#include "runtime/Text.h"

#include <charconv>
#include <cmath>
#include <limits>

std::uint32_t toUint32(double value) {
    if (!std::isfinite(value)) {
        return 0;
    }
    const double wrapped = std::fmod(std::trunc(value), 0x1p32);
    // The way through 64 bits is needed, as casting a negative double to an unsigned type is
    // undefined. -1 becomes 4294967295, which toInt32() turns back into -1.
    return static_cast<std::uint32_t>(static_cast<std::int64_t>(wrapped));
}

std::int32_t toInt32(double value) { return static_cast<std::int32_t>(toUint32(value)); }

// The shift rounds down, so -3 gives -2.
std::int32_t half(double value) { return toInt32(value) >> 1; }

std::int32_t clampSize(double value) {
    constexpr double MAX = std::numeric_limits<std::int32_t>::max();
    // Written as a negation so that not-a-number also ends up as 1.
    if (!(value >= 1)) {
        return 1;
    }
    return static_cast<std::int32_t>(std::fmin(value, MAX));
}

double setPrecision(double value, int decimals) {
    const double factor = std::pow(10, decimals);
    // Halves go up: 1.25 with one decimal gives 1.3, and -2.5 with none gives -2.
    return std::floor(value * factor + 0.5) / factor;
}

std::string numberText(double value) {
    if (std::isnan(value)) {
        return "NaN";
    }
    if (std::isinf(value)) {
        return value > 0 ? "Infinity" : "-Infinity";
    }
    const double magnitude = std::fabs(value);
    const bool positional = magnitude == 0 || (magnitude >= 1e-6 && magnitude < 1e21);
    char buffer[64];
    const auto format = positional ? std::chars_format::fixed : std::chars_format::scientific;
    // The comparison turns a negative zero into 0, so that no "-0" is written.
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, value == 0 ? 0 : value, format).ptr;
    std::string text(buffer, end);
    // "1.5e-07" is written 1.5e-7
    if (const auto exponent = text.find('e'); exponent != std::string::npos) {
        const auto digits = text.find_first_not_of('0', exponent + 2);
        text.erase(exponent + 2, digits - (exponent + 2));
    }
    return text;
}

double parseNumber(std::string_view text) {
    constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();
    const std::string number = trim(text);
    if (number.empty()) {
        return 0;
    }
    if (number.find_first_not_of("+-.0123456789eE") != number.npos) { // "inf" would pass below
        return NOT_A_NUMBER;
    }
    const char* begin = number.c_str();
    const char* end = begin + number.size();
    // from_chars() takes no leading plus. In "+-5" it stays, so that the text fails.
    if (begin[0] == '+' && begin[1] != '-') {
        ++begin;
    }
    double value = 0;
    const auto result = std::from_chars(begin, end, value);
    // The number must use up the whole text: "1-2" stops after the 1 and is not-a-number.
    return result.ec == std::errc() && result.ptr == end ? value : NOT_A_NUMBER;
}
