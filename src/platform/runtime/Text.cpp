/*
 * Converts between UTF-8, code points and UTF-16, and builds the text rules on that. decodeUtf8()
 * and cutText() both walk by nextCharacter(), so they agree on where a character ends and on what
 * broken bytes count as. Functions that change characters decode first and encode the result;
 * hexadecimal() and trim() work on the bytes alone.
 */
#include "runtime/Text.h"

#include <cwctype>
#include <locale.h>

namespace {

constexpr char32_t REPLACEMENT = 0xFFFD;

// Reads one character and moves the position past it; the position must be inside the text. After
// a broken sequence only its first byte is passed, so the next one gets its own chance: E2 41
// gives U+FFFD and then A.
char32_t nextCharacter(std::string_view text, std::size_t& position) {
    const auto first = static_cast<unsigned char>(text[position++]);
    if (first < 0x80) {
        return first;
    }
    const int following = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    constexpr char32_t SMALLEST[] = {0, 0x80, 0x800, 0x10000};
    // The shift leaves the bits that belong to the character. E2 82 AC has two bytes following: 2,
    // then 0x82, then 0x20AC, the euro sign.
    char32_t character = first & (0x3F >> following);
    auto end = position;
    for (int i = 0; i < following; ++i, ++end) {
        // C0 and C1 could only begin a form that is too long, and F5 and above lie beyond Unicode.
        // A stray following byte, below C0, is caught here too.
        if (first < 0xC2 || first > 0xF4 || end == text.size() || (text[end] & 0xC0) != 0x80) {
            return REPLACEMENT;
        }
        character = character << 6 | (text[end] & 0x3F);
    }
    const bool surrogate = character >= 0xD800 && character < 0xE000;
    // Each character has just one valid form: E0 80 80 would read as 0, but three bytes begin at
    // 0x800.
    if (character < SMALLEST[following] || surrogate || character > 0x10FFFF) {
        return REPLACEMENT;
    }
    position = end;
    return character;
}

char32_t upperCase(char32_t character) {
    // Made once and kept, so capitals don't depend on the locale of the process. Where the machine
    // has no such locale, the process's own decides.
    static const locale_t everyScript = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    return everyScript ? towupper_l(static_cast<wint_t>(character), everyScript)
                       : std::towupper(static_cast<wint_t>(character));
}

int unitsOf(char32_t character) { return character > 0xFFFF ? 2 : 1; }

} // namespace

std::u32string decodeUtf8(std::string_view text) {
    std::u32string characters;
    characters.reserve(text.size());
    for (std::size_t position = 0; position < text.size();) {
        characters += nextCharacter(text, position);
    }
    return characters;
}

std::string encodeUtf8(std::u32string_view characters) {
    std::string text;
    text.reserve(characters.size());
    const auto addFollowing = [&text](char32_t bits) { text += static_cast<char>(0x80 | (bits & 0x3F)); };
    for (const char32_t character : characters) {
        if (character < 0x80) {
            text += static_cast<char>(character);
        } else if (character < 0x800) {
            text += static_cast<char>(0xC0 | character >> 6);
            addFollowing(character);
        } else if (character < 0x10000) {
            text += static_cast<char>(0xE0 | character >> 12);
            addFollowing(character >> 6);
            addFollowing(character);
        } else {
            text += static_cast<char>(0xF0 | character >> 18);
            addFollowing(character >> 12);
            addFollowing(character >> 6);
            addFollowing(character);
        }
    }
    return text;
}

std::string textOf(std::string_view bytes) {
    constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";
    if (bytes.starts_with(BYTE_ORDER_MARK)) {
        bytes.remove_prefix(BYTE_ORDER_MARK.size());
    }
    // The way there and back turns what can't be read into the three bytes of U+FFFD.
    return encodeUtf8(decodeUtf8(bytes));
}

std::string upperCase(std::string_view text, std::string_view language) {
    std::u32string result;
    for (const char32_t character : decodeUtf8(text)) {
        if (character == U'ß') {
            // One character becomes two, which the function for single characters can't give.
            result += U"SS";
        } else if (character == U'i' && language == "tr") {
            result += U'İ';
        } else {
            result += upperCase(character);
        }
    }
    return encodeUtf8(result);
}

std::u16string utf16Units(std::string_view text) {
    std::u16string units;
    for (const char32_t character : decodeUtf8(text)) {
        if (unitsOf(character) == 1) {
            units += static_cast<char16_t>(character);
        } else {
            // 0xD7C0 is 0xD800 less 0x10000 >> 10, which saves subtracting 0x10000 first. U+1F600
            // gives D83D and DE00.
            units += static_cast<char16_t>(0xD7C0 + (character >> 10));
            units += static_cast<char16_t>(0xDC00 + (character & 0x3FF));
        }
    }
    return units;
}

std::string cutText(std::string_view text, std::size_t units) {
    std::size_t end = 0;
    // The end stays one character behind, so the one that no longer fits is left out: a letter and
    // an emoji cut to 2 units give the letter alone, since both need 3.
    for (std::size_t used = 0, next = 0; next < text.size(); end = next) {
        used += unitsOf(nextCharacter(text, next));
        if (used > units) {
            break;
        }
    }
    return std::string(text.substr(0, end));
}

std::string hexadecimal(std::string_view bytes) {
    constexpr char DIGITS[] = "0123456789abcdef";
    std::string text;
    // Unsigned, since a negative char would index before the digits.
    for (const unsigned char byte : bytes) {
        text += DIGITS[byte >> 4];
        text += DIGITS[byte & 15];
    }
    return text;
}

std::string trim(std::string_view text) {
    constexpr auto BLANKS = " \t\r\n\f\v";
    const auto first = text.find_first_not_of(BLANKS);
    // Blanks alone have no first character and give an empty text. In " ab " the first is 1 and
    // the last 2, so the length is 2.
    return first == text.npos ? "" : std::string(text.substr(first, text.find_last_not_of(BLANKS) + 1 - first));
}
