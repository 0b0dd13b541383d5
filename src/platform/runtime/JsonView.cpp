/*
 * Reads JSON by conversions that answer with a fallback where a value is absent or of another
 * type. A view is only a pointer into somebody's tree, or null, and lookups return further views,
 * so they can be chained without checks. The numeric getters build on real() and the wrapping of
 * Numbers. parseJson() measures the nesting before it parses and turns exceptions into an empty
 * tree and a reason.
 */
#include "runtime/JsonView.h"

#include "runtime/Numbers.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace {

constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();
constexpr auto DATE_KEY = "$date";

// Whoever copies or frees a tree calls himself for each level, until the stack is full.
constexpr int DEEPEST = 100;

// Finds the deepest nesting without building a tree. Brackets within quotes don't count:
// [{"a":"[["}] has 2 levels. Whether brackets match is left to the parser.
int depthOf(std::string_view text) {
    int depth = 0;
    int deepest = 0;
    bool quoted = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char character = text[i];
        if (character == '"') {
            quoted = !quoted;
        } else if (quoted) {
            // Skips the character after a backslash, so that an escaped quote doesn't end the
            // text.
            i += character == '\\'; // what follows is part of the text
        } else if (character == '[' || character == '{') {
            deepest = std::max(deepest, ++depth);
        } else if (character == ']' || character == '}') {
            --depth;
        }
    }
    return deepest;
}

} // namespace

JsonView JsonView::operator[](std::string_view key) const {
    // None leads to none again, so view["a"]["b"] works even when "a" is absent.
    if (!isObject()) {
        return {};
    }
    const auto member = _json->find(key);
    return member == _json->end() ? JsonView() : JsonView(*member);
}

bool JsonView::truthy() const {
    if (!_json || _json->is_null()) {
        return false;
    }
    if (_json->is_boolean()) {
        return _json->get<bool>();
    }
    if (_json->is_number()) {
        const double value = _json->get<double>();
        return value != 0 && !std::isnan(value);
    }
    // Lists and objects are truthy even when empty.
    return !_json->is_string() || !_json->get_ref<const std::string&>().empty();
}

bool JsonView::isTrue() const { return _json && _json->is_boolean() && _json->get<bool>(); }

bool JsonView::isObject() const { return _json && _json->is_object(); }

bool JsonView::isList() const { return _json && _json->is_array(); }

bool JsonView::isText() const { return _json && _json->is_string(); }

double JsonView::real() const {
    if (!_json) {
        return NOT_A_NUMBER;
    }
    switch (_json->type()) {
    case Json::value_t::null:
        return 0;
    case Json::value_t::boolean:
        return _json->get<bool>() ? 1 : 0;
    case Json::value_t::number_integer:
    case Json::value_t::number_unsigned:
    case Json::value_t::number_float:
        return _json->get<double>();
    case Json::value_t::string:
        // Text counts as the number it spells: "12" is 12, while "12px" is not-a-number.
        return parseNumber(_json->get_ref<const std::string&>());
    default:
        return NOT_A_NUMBER;
    }
}

// Not-a-number becomes 0, and what exceeds 32 bits wraps around: 4294967301 reads as 5.
std::int32_t JsonView::int32() const { return toInt32(real()); }

std::uint32_t JsonView::uint32() const { return toUint32(real()); }

std::int64_t JsonView::int64() const {
    // An integer is read directly, because a double is exact only up to 2^53. Anything else takes
    // the 32-bit way, so 1.5 gives 1.
    return _json && _json->is_number_integer() ? _json->get<std::int64_t>() : int32();
}

std::optional<std::int32_t> JsonView::wholeNumber() const {
    if (!_json || !_json->is_number()) {
        return {};
    }
    const double value = _json->get<double>();
    // 5.0 passes as 5, while 2.5 fails. 3000000000 lies below 2^32 but wraps to a negative number,
    // so the last comparison rejects it.
    const bool whole = value == std::trunc(value) && std::fabs(value) < 0x1p32 && toInt32(value) == value;
    return whole ? std::optional(toInt32(value)) : std::nullopt;
}

std::string JsonView::text() const {
    if (!_json || _json->is_null()) {
        return "null";
    }
    if (_json->is_string()) {
        return _json->get<std::string>();
    }
    // A whole number may be an id, which is longer than a real number can hold.
    return _json->is_number_float() ? numberText(_json->get<double>()) : writeJson(*_json);
}

std::string JsonView::textOr(const std::string& fallback) const { return truthy() ? text() : fallback; }

std::optional<double> JsonView::date() const {
    const JsonView date = (*this)[DATE_KEY];
    // A "$date" that spells no number gives not-a-number, not an absent date.
    return date.present() ? std::optional(date.real()) : std::nullopt;
}

std::vector<JsonView> JsonView::elements() const {
    // The views point at the tree's own elements; only the list of views is new.
    return isList() ? std::vector<JsonView>(_json->begin(), _json->end()) : std::vector<JsonView>();
}

std::vector<std::pair<std::string, JsonView>> JsonView::members() const {
    std::vector<std::pair<std::string, JsonView>> members;
    if (isObject()) {
        for (const auto& [key, value] : _json->items()) {
            members.emplace_back(key, value);
        }
    }
    return members;
}

JsonTree parseJson(std::string_view text, std::string* error) {
    try {
        // Checked before parsing, so that too deep a tree never comes into being.
        if (depthOf(text) > DEEPEST) {
            throw std::runtime_error("too many levels");
        }
        return std::make_shared<Json>(Json::parse(text));
    } catch (const std::exception& exception) {
        // On success the caller's string is left untouched, so he may test whether it is still
        // empty.
        if (error) {
            *error = exception.what();
        }
        return nullptr;
    }
}

// All on one line. Broken UTF-8 is written as the replacement character, where dump() would throw
// by default.
std::string writeJson(const Json& json) { return json.dump(-1, ' ', false, Json::error_handler_t::replace); }

Json dateJson(double milliseconds) { return {{DATE_KEY, milliseconds}}; }
