#pragma once

#include <algorithm>
#include <cstdint>

// What the player sees of his coins, items or lives. The sum of all changes may be below 0: he used a gift that then
// couldn't be stored, or two games ran at once. What he gets from then on pays for that, also after a restart.
inline std::uint32_t shownAmount(std::int64_t sum) {
    return static_cast<std::uint32_t>(std::clamp<std::int64_t>(sum, 0, UINT32_MAX));
}
