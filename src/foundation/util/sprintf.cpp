/*
 * Writes a format's plain text as it is and replaces each conversion by the next value. format()
 * walks through the pattern, takeConversion() reads what stands behind a "%" and moves the pattern
 * on past it, and convert() turns the value into text by the type letter. Widths and the precision
 * of %s count code points, not bytes, so text beyond ASCII lines up and is never cut within a
 * character.
 */
#include "util/sprintf.h"

#include "runtime/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>
#include <utility>

namespace {

// One parsed conversion. Width and precision are gathered as text and become numbers on use; the
// type stays 0 when the pattern ends before a type letter.
struct Conversion {
    bool alternate = false;
    bool zeros = false;
    bool left = false;
    bool plus = false;
    std::string width;
    std::optional<std::string> precision;
    char type = 0;

    // A precision switches the fill with zeros off.
    bool fillsZeros() const { return zeros && !left && !precision; }
    int widthNumber() const { return toInt32(parseNumber(width)); }
    // An absent precision gives the conversion's own default, and a negative one counts as 0.
    int precisionNumber(int otherwise) const {
        return precision ? std::max(0, toInt32(parseNumber(*precision))) : otherwise;
    }
};

constexpr std::string_view TYPES = "diouxXfFcs%";

// Takes the conversion at the start of the text, behind its "%".
Conversion takeConversion(std::string_view& text) {
    Conversion conversion;
    bool blank = false;
    // Tells whether the character was taken as a flag. Each flag is taken once: in "%007d" the
    // first 0 asks for zeros and the second already belongs to the width.
    const auto takeFlag = [&](char character) {
        bool* flag = character == '#'   ? &conversion.alternate
                     : character == '0' ? &conversion.zeros
                     : character == '-' ? &conversion.left
                     : character == '+' ? &conversion.plus
                     : character == ' ' ? &blank // accepted, without effect
                                        : nullptr;
        return flag && !std::exchange(*flag, true);
    };
    while (!text.empty()) {
        const char character = text.front();
        text.remove_prefix(1);
        if (TYPES.find(character) != std::string_view::npos) {
            conversion.type = character;
            break;
        }
        if (conversion.precision) {
            *conversion.precision += character;
        } else if (character == '.') {
            conversion.precision.emplace();
        } else if (!conversion.width.empty() || !takeFlag(character)) {
            // Once the width has begun, nothing is a flag any more, so the 0 in "%10d" is a digit.
            // "%-8.3f" gives the left flag, width "8" and precision "3".
            conversion.width += character;
        }
    }
    // So "%.f" writes six decimals, just as "%f" does.
    if (conversion.precision == "") { // a lone point
        conversion.precision.reset();
    }
    return conversion;
}

// Pads with zeros in front to the least number of digits: 7 with atLeast 3 gives "007". The buffer
// would hold 32 bits even in base 2.
std::string digits(std::uint32_t value, int base, int atLeast) {
    char buffer[32];
    const std::string text(buffer, std::to_chars(buffer, buffer + sizeof buffer, value, base).ptr);
    return std::string(std::max(0, atLeast - static_cast<int>(text.size())), '0') + text;
}

std::string decimals(double magnitude, int count) {
    if (!std::isfinite(magnitude)) {
        return numberText(magnitude);
    }
    // The largest double has 309 digits before its point, so 400 more than the decimals is room
    // enough for to_chars() to succeed.
    std::string text(400 + count, '\0');
    text.resize(
        std::to_chars(text.data(), text.data() + text.size(), magnitude, std::chars_format::fixed, count).ptr -
        text.data());
    return text;
}

// Pads up to the width, at the end when the left flag is set and otherwise in front. A longer text
// is never cut.
std::string fill(std::string text, const Conversion& conversion, char filling = ' ') {
    const auto length = static_cast<int>(decodeUtf8(text).size());
    const int missing = std::max(0, conversion.widthNumber() - length);
    return text.insert(conversion.left ? text.size() : 0, missing, filling);
}

std::string hexadecimal(std::uint32_t value, const Conversion& conversion) {
    const std::string prefix = conversion.alternate && value != 0 ? "0x" : "";
    // Zeros have to go between prefix and digits, so they are asked of digits() and not of fill().
    // 255 with "%#08x" leaves 8 - 2 = 6 digits and gives "0x0000ff".
    const int atLeast = conversion.fillsZeros() ? conversion.widthNumber() - static_cast<int>(prefix.size())
                                                : conversion.precisionNumber(0);
    std::string text = fill(prefix + digits(value, 16, atLeast), conversion);
    if (conversion.type == 'X') {
        // Includes the prefix, which becomes "0X".
        std::ranges::transform(text, text.begin(), [](char c) { return std::toupper(c); });
    }
    return text;
}

std::string convert(const Conversion& conversion, const Printable& value) {
    const auto sign = [&conversion](double number) { return number < 0 ? "-" : conversion.plus ? "+" : ""; };
    std::string text;
    switch (conversion.type) {
    case 'd':
    case 'i': {
        // 64 bits, because the magnitude of -2147483648 doesn't fit into a signed 32-bit number.
        const std::int64_t number = toInt32(value.number());
        text = sign(number) + digits(std::abs(number), 10, conversion.precisionNumber(0));
        break;
    }
    case 'u':
        text = digits(toUint32(value.number()), 10, conversion.precisionNumber(0));
        break;
    case 'o': {
        const auto number = toUint32(value.number());
        text = (conversion.alternate && number != 0 ? "0" : "") + digits(number, 8, 0);
        // Runs after the prefix is added, so its 0 counts towards the precision: 8 with "%#.3o"
        // gives "010", not "0010".
        text.insert(0, std::max(0, conversion.precisionNumber(0) - static_cast<int>(text.size())), '0');
        break;
    }
    case 'x':
    case 'X':
        return hexadecimal(toUint32(value.number()), conversion);
    case 'f':
    case 'F': {
        const double number = value.number();
        text = sign(number) + decimals(std::fabs(number), conversion.precisionNumber(6));
        // With "%#.0f" the point stays even though no decimals follow: 3 becomes "3.".
        if (conversion.alternate && text.find('.') == std::string::npos) {
            text += '.';
        }
        break;
    }
    case 'c':
        // The number is a code point: 65 gives "A".
        return fill(encodeUtf8(std::u32string(1, toUint32(value.number()))), conversion);
    case 's':
        text = value.text();
        if (conversion.precision) {
            // "%.2s" makes "he" of "hello".
            text = encodeUtf8(decodeUtf8(text).substr(0, conversion.precisionNumber(0)));
        }
        return fill(std::move(text), conversion);
    }
    return fill(std::move(text), conversion, conversion.fillsZeros() ? '0' : ' ');
}

} // namespace

std::string util::format(std::string_view format, std::initializer_list<Printable> values) {
    std::string text;
    auto value = values.begin();
    while (!format.empty()) {
        // Without another "%" find() gives npos, and the minimum makes all the rest plain text.
        const auto plain = std::min(format.find('%'), format.size());
        text += format.substr(0, plain);
        format.remove_prefix(plain);
        if (format.empty()) {
            break;
        }
        format.remove_prefix(1);
        const Conversion conversion = takeConversion(format);
        if (conversion.type == '%') {
            // Uses up no value, whatever flags or width stand before the second "%".
            text += '%';
        } else if (conversion.type && value != values.end()) {
            // A conversion for which no value is left writes nothing, and values left over are
            // ignored.
            text += convert(conversion, *value++);
        }
    }
    return text;
}
