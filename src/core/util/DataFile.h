#pragma once

#include "runtime/JsonView.h"

// The readers of a data file use this for what must be there: anything else ends in one fatal error that names the
// file and the key.
class DataFile {
public:
    explicit DataFile(std::string name) : _name(std::move(name)) {}

    JsonView object(JsonView value, std::string_view key) const;
    std::vector<JsonView> list(JsonView value, std::string_view key) const;
    std::string text(JsonView value, std::string_view key) const; // never empty
    std::int32_t number(JsonView value, std::string_view key) const; // a fraction is cut off

    void require(bool condition, std::string_view key, std::string_view problem) const;

private:
    std::string _name;
};
