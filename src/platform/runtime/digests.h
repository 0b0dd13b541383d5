#pragma once

#include <string>
#include <string_view>

// 32 bytes.
std::string sha256(std::string_view bytes);

// 32 lower-case hexadecimal digits.
std::string md5(std::string_view bytes);
