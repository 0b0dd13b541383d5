#pragma once

#include <array>
#include <optional>
#include <string_view>

// The names of an enumeration's values, in their order, as files and servers write them. An enumeration with such a
// table has toString() and enumByName(), and a value without a name does not compile:
//
//     enum class ChestSize { SMALL, BIG };
//     template <>
//     inline constexpr auto enumNames<ChestSize> = std::to_array<std::string_view>({"small", "big"});
template <class Enum>
inline constexpr std::nullptr_t enumNames = nullptr;

// The compiler writes a value without an enumerator as a number in parentheses.
template <auto VALUE>
constexpr bool isEnumerator() {
    constexpr std::string_view function = __PRETTY_FUNCTION__;
    return function[function.find("VALUE = ") + 8] != '(';
}

template <class Enum>
requires(enumNames<Enum>.size() > 0) constexpr std::string_view toString(Enum value) {
    constexpr auto COUNT = static_cast<int>(enumNames<Enum>.size());
    static_assert(isEnumerator<static_cast<Enum>(COUNT - 1)>() && !isEnumerator<static_cast<Enum>(COUNT)>(),
        "every value has one name");
    return enumNames<Enum>[static_cast<int>(value)];
}

template <class Enum>
std::optional<Enum> enumByName(std::string_view name) {
    for (std::size_t i = 0; i < enumNames<Enum>.size(); ++i) {
        if (enumNames<Enum>[i] == name) {
            return static_cast<Enum>(i);
        }
    }
    return {};
}
