#pragma once

#include "runtime/JsonView.h"

// A configuration keeps its defaults in its fields, and the file changes them by one of these rules, key by key.

inline void convertValue(JsonView value, std::int32_t& result) { result = value.int32(); }
inline void convertValue(JsonView value, std::uint32_t& result) { result = value.uint32(); }
inline void convertValue(JsonView value, double& result) { result = value.real(); }

// Whatever is there is taken, also 0.
template <class T>
void readWhenPresent(JsonView value, T& field) {
    if (value.present()) {
        convertValue(value, field);
    }
}

// 0 and what is no number leave the default.
template <class T>
void readUnlessZero(JsonView value, T& field) {
    T converted;
    convertValue(value, converted);
    if (converted < 0 || converted > 0) {
        field = converted;
    }
}
