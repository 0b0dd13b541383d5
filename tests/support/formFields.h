/*
 * Splits a form body at each ampersand and each part at its first equals sign, and decodes only
 * afterwards, so that %26 and %3D stay inside their name or value.
 */
#pragma once

#include "runtime/IHttpClient.h"

#include <sstream>

// Reads the body of a form: "a=b&c=d%20e".
inline FormFields formFields(const std::string& body) {
    const auto decoded = [](const std::string& text) {
        std::string result;
        for (std::size_t i = 0; i < text.size(); ++i) {
            if (text[i] == '%') {
                // For "%20" the digits are read in base 16 as 32, a space.
                result += static_cast<char>(std::stoi(text.substr(i + 1, 2), nullptr, 16));
                i += 2;
            } else {
                result += text[i];
            }
        }
        return result;
    };
    FormFields fields;
    std::istringstream parts(body);
    for (std::string part; std::getline(parts, part, '&');) {
        const auto sign = part.find('=');
        fields.emplace(decoded(part.substr(0, sign)), decoded(part.substr(sign + 1)));
    }
    return fields;
}
