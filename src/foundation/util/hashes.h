#pragma once

#include <cstdint>
#include <string_view>

// The CRC-32 that zlib and PNG use.
std::uint32_t getCRC32(std::string_view bytes);

// The common times-31 hash over the 16-bit units of a text, of which a long one counts with its beginning only.
std::uint32_t getHashCode(std::string_view text);
