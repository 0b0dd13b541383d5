#pragma once

#include "runtime/Numbers.h"
#include "util/getClassName.h"

#include <concepts>
#include <string>
#include <string_view>
#include <type_traits>

// A value of any kind, for the length of one call: it becomes a text or a number only when somebody asks. An
// object reads as its toString() tells, else as its class; a pointer as what it points to.
class Printable {
public:
    template <class T>
    Printable(const T& value) : _value(&value), _text(&textOf<T>), _number(&numberOf<T>) {}
    Printable(const char* text) : _value(text), _text(&textOfLiteral), _number(&numberOfLiteral) {}

    std::string text() const { return _text(_value); }
    double number() const { return _number(_value); } // as the text reads, where it is none

private:
    template <class T>
    static std::string textOf(const void* value) {
        return write(*static_cast<const T*>(value));
    }

    template <class T>
    static double numberOf(const void* value) {
        if constexpr (std::is_arithmetic_v<T>) {
            return static_cast<double>(*static_cast<const T*>(value));
        } else {
            return parseNumber(textOf<T>(value));
        }
    }

    static std::string textOfLiteral(const void* text) { return text ? static_cast<const char*>(text) : "null"; }
    static double numberOfLiteral(const void* text) { return parseNumber(textOfLiteral(text)); }

    template <class T>
    static std::string write(const T& value) {
        if constexpr (std::convertible_to<const T&, const char*>) {
            return textOfLiteral(static_cast<const char*>(value));
        } else if constexpr (std::convertible_to<const T&, std::string_view>) {
            return std::string(std::string_view(value));
        } else if constexpr (std::same_as<T, bool>) {
            return value ? "true" : "false";
        } else if constexpr (std::integral<T>) {
            return std::to_string(value);
        } else if constexpr (std::floating_point<T>) {
            return numberText(value);
        } else if constexpr (requires { toString(value); }) {
            return std::string(toString(value));
        } else if constexpr (requires { value.toString(); }) {
            return std::string(value.toString());
        } else if constexpr (requires { value ? write(*value) : ""; }) {
            return value ? write(*value) : "null";
        } else {
            return "[" + getClassName(value) + "]";
        }
    }

    const void* _value;
    std::string (*_text)(const void*);
    double (*_number)(const void*);
};
