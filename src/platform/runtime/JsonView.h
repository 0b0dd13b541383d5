#pragma once

#include <cstdint>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

using Json = nlohmann::ordered_json;
// A parsed file: one tree for all who read it, and overlays change it in place.
using JsonTree = std::shared_ptr<Json>;

// A place in a JSON tree, or none. Files and replies are written loosely, so every reader goes through these
// conversions. A view is for reading on the spot: it ends with the next change of the tree.
class JsonView {
public:
    JsonView() = default;
    JsonView(const Json& json) : _json(&json) {}
    JsonView(const JsonTree& tree) : _json(tree.get()) {}

    JsonView operator[](std::string_view key) const;

    bool present() const { return _json != nullptr; } // also with null, 0 or false
    bool truthy() const; // all but none, null, false, 0, not-a-number and ""
    bool isTrue() const; // JSON's true, nothing else
    bool isObject() const;
    bool isList() const;
    bool isText() const;

    double real() const; // not-a-number for what is none
    std::int32_t int32() const;
    std::uint32_t uint32() const;
    std::int64_t int64() const; // for what the database holds
    std::optional<std::int32_t> wholeNumber() const;
    std::string text() const; // null and absent read "null"
    std::string textOr(const std::string& fallback) const; // where nothing truthy stands
    std::optional<double> date() const; // in milliseconds since the epoch; only what dateJson() wrote

    std::vector<JsonView> elements() const; // of a list, else none
    std::vector<std::pair<std::string, JsonView>> members() const; // of an object in the file's order, else none

    const Json* json() const { return _json; }

private:
    const Json* _json = nullptr;
};

// None, and a reason, when the text is no JSON, or has more than 100 levels.
JsonTree parseJson(std::string_view text, std::string* error = nullptr);
std::string writeJson(const Json& json);

// A date that stays one when it is written and read again.
Json dateJson(double milliseconds);
