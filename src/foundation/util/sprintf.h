#pragma once

#include "util/Printable.h"

#include <initializer_list>

namespace util {

std::string format(std::string_view format, std::initializer_list<Printable> values);

// Fills the conversions d i u o x X f c s of the format, with flags, width and precision much like those of the C
// library. It takes values of any kind and writes each as its conversion tells:
//     util::sprintf("puzzles/%s.json", level.name())
template <class... Values>
std::string sprintf(std::string_view pattern, const Values&... values) {
    return format(pattern, {values...});
}

} // namespace util
