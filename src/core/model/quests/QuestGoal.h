#pragma once

#include <cstdint>
#include <optional>

// What a quest asks for: an amount and, for some types, a range of areas, which are counted from 1.
struct QuestGoal {
    std::uint32_t parameterX;
    std::optional<std::uint32_t> parameterY = {}; // the first area
    std::optional<std::uint32_t> parameterZ = {}; // the last one

    bool operator==(const QuestGoal&) const = default;
};
