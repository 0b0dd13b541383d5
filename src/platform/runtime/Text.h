#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8 everywhere. Broken bytes read as U+FFFD.
std::u32string decodeUtf8(std::string_view text);
std::string encodeUtf8(std::u32string_view characters);

// What was read or received, as a text: without byte-order mark and broken bytes.
std::string textOf(std::string_view bytes);

// By the rules of the language with this two-letter code: Turkish has a capital for each of its two i.
std::string upperCase(std::string_view text, std::string_view language);

// Lengths count in 16-bit units, of which some characters take two.
std::u16string utf16Units(std::string_view text);
// As much as fits into that many units, without splitting a character.
std::string cutText(std::string_view text, std::size_t units);

// Two lower-case digits for each byte.
std::string hexadecimal(std::string_view bytes);

// Without the white space around it.
std::string trim(std::string_view text);
