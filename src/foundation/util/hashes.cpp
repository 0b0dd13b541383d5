/*
 * Computes two 32-bit hashes: a table-driven CRC over bytes, and a times-31 hash over UTF-16 units
 * that overflows by wrapping round.
 */
#include "util/hashes.h"

#include "runtime/Text.h"

#include <array>

namespace {

constexpr auto CRC_TABLE = [] {
    std::array<std::uint32_t, 256> table{};
    for (std::uint32_t i = 0; i < table.size(); ++i) {
        table[i] = i;
        for (int bit = 0; bit < 8; ++bit) {
            // After eight such steps entry i holds what a byte i adds to the CRC, so getCRC32()
            // handles a whole byte with one lookup.
            table[i] = (table[i] >> 1) ^ (table[i] & 1 ? 0xEDB88320 : 0);
        }
    }
    return table;
}();

constexpr std::size_t MAX_LENGTH = 256;

} // namespace

std::uint32_t getCRC32(std::string_view bytes) {
    std::uint32_t crc = ~0u;
    for (const char byte : bytes) {
        crc = (crc >> 8) ^ CRC_TABLE[(crc ^ static_cast<std::uint8_t>(byte)) & 0xFF];
    }
    return ~crc;
}

std::uint32_t getHashCode(std::string_view text) {
    std::u16string units = utf16Units(text);
    if (units.size() > MAX_LENGTH) {
        // A text of 256 units still counts whole; one of 257 is cut with a limit of 255.
        units = utf16Units(cutText(text, MAX_LENGTH - 1)); // one less than would fit: so it identifies error reports
    }
    std::uint32_t hash = 0;
    for (const char16_t unit : units) {
        // For "ab": 97 * 31 + 98 = 3105.
        hash = hash * 31 + unit;
    }
    return hash;
}
