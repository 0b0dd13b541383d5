/*
 * Changes the text in place at the first match and leaves it untouched when there is none.
 */
#include "util/replaceFirst.h"

bool replaceFirst(std::string& text, std::string_view part, std::string_view replacement) {
    const auto position = text.find(part);
    if (position == std::string::npos) {
        return false;
    }
    text.replace(position, part.size(), replacement);
    return true;
}
