#pragma once

#include <string>
#include <string_view>

// Whether there was something to replace.
bool replaceFirst(std::string& text, std::string_view part, std::string_view replacement);
