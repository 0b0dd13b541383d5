/*
 * Splits a text at its dots and keeps the parts as strings, which become numbers only for a
 * comparison. An unusable text is reported, not thrown, and leaves the sequence empty, which marks
 * the version as invalid.
 */
#include "util/Version.h"

#include "util/ErrorFactory.h"

#include <algorithm>
#include <cstdlib>
#include <optional>

namespace {

bool isEmptyString(std::string_view text) { return text.find_first_not_of(' ') == std::string_view::npos; }

std::optional<long long> leadingInteger(const std::string& text) {
    char* end = nullptr;
    const long long number = std::strtoll(text.c_str(), &end, 10);
    // When strtoll finds no number, it leaves end at the start. Whatever follows a number is
    // ignored, so "2b" counts as 2.
    return end == text.c_str() ? std::nullopt : std::optional(number);
}

// Compares as numbers if both parts begin with one, so 10 is above 9, and else as text. The
// ordering is weak because "01" and "1" are equivalent without being the same.
std::weak_ordering compareParts(const std::string& a, const std::string& b) {
    const auto first = leadingInteger(a);
    const auto second = leadingInteger(b);
    return first && second ? std::weak_ordering(*first <=> *second) : std::weak_ordering(a <=> b);
}

} // namespace

Version::Version(std::string_view text) {
    if (isEmptyString(text)) {
        ErrorFactory::reportError(this, "Version string is required!", text);
        return;
    }
    // Running up to and including size() lets a dot at the end yield an empty part, so "1.2." is
    // turned away below.
    for (std::size_t start = 0; start <= text.size();) {
        const auto end = std::min(text.find('.', start), text.size());
        _versionSequence.emplace_back(text.substr(start, end - start));
        start = end + 1;
    }
    if (std::ranges::any_of(_versionSequence, isEmptyString)) {
        // Cleared before the report, because the thrower's text comes from toString() and should
        // read "[INVALID]".
        _versionSequence.clear();
        ErrorFactory::reportError(this, "Can't parse version number!", text);
    }
}

std::string Version::toString() const {
    std::string text;
    for (const std::string& part : _versionSequence) {
        text += (text.empty() ? "" : ".") + part;
    }
    return isValid() ? text : "[INVALID]";
}

std::weak_ordering Version::operator<=>(const Version& other) const {
    return std::lexicographical_compare_three_way(_versionSequence.begin(), _versionSequence.end(),
        other._versionSequence.begin(), other._versionSequence.end(), compareParts);
}
