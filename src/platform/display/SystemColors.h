#pragma once

#include <cstdint>

// Of what the system shows, as the dialogs.
namespace SystemColors {

inline constexpr std::uint32_t WHITE = 0xFFFFFF;
inline constexpr std::uint32_t INK = 0x1D2733;
inline constexpr std::uint32_t GREY = 0x55616E;
inline constexpr std::uint32_t PALE = 0x8A95A1;
inline constexpr std::uint32_t BLUE = 0x2563C9;

} // namespace SystemColors
