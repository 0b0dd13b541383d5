/*
 * Checks values as they are read and hands them on in plain types, so that callers need no checks
 * of their own. Failures meet in require, which adds the file's name to the key and the problem.
 */
#include "util/DataFile.h"

#include "runtime/Numbers.h"
#include "util/ErrorFactory.h"

#include <cmath>

namespace {

constexpr double MAX_NUMBER = 1e7; // a few of them can be added up without a second thought

} // namespace

JsonView DataFile::object(JsonView value, std::string_view key) const {
    require(value.isObject(), key, "is missing or no object");
    return value;
}

std::vector<JsonView> DataFile::list(JsonView value, std::string_view key) const {
    require(value.isList(), key, "is missing or no list");
    return value.elements();
}

std::string DataFile::text(JsonView value, std::string_view key) const {
    require(value.truthy(), key, "is missing or empty");
    return value.text();
}

std::int32_t DataFile::number(JsonView value, std::string_view key) const {
    // A whole number beyond the limit falls through to the check below and fails there.
    if (const auto whole = value.wholeNumber(); whole && std::fabs(*whole) <= MAX_NUMBER) {
        return *whole;
    }
    // NAN fails the comparison below, so a missing value and an unreadable text end in the same
    // error. The text "12.7" passes and gives 12.
    const double number = value.truthy() ? parseNumber(value.text()) : NAN;
    require(std::fabs(number) <= MAX_NUMBER, key, "holds what is no number");
    return toInt32(number);
}

void DataFile::require(bool condition, std::string_view key, std::string_view problem) const {
    if (!condition) {
        ErrorFactory::throwError(_name, key, problem);
    }
}
