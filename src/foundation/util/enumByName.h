#pragma once

#include <optional>
#include <string_view>

// The value whose toString() reads so, among those from 0 to the last one.
template <class Enum>
std::optional<Enum> enumByName(std::string_view name, Enum last) {
    for (int i = 0; i <= static_cast<int>(last); ++i) {
        const auto value = static_cast<Enum>(i);
        if (toString(value) == name) {
            return value;
        }
    }
    return {};
}
