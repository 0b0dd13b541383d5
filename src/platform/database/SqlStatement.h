#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

// Nothing and not-a-number become NULL.
using SqlValue = std::variant<std::monostate, std::int64_t, double, std::string>;

// One statement and the values for the names in its text:
//
//     {"INSERT INTO coins (amount, time) VALUES (:amount, :time)", {{":amount", -3}, {":time", clock.time()}}}
struct [[nodiscard]] SqlStatement {
    std::string text;
    std::vector<std::pair<std::string, SqlValue>> parameters = {};
};
