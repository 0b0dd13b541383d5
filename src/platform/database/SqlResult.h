#pragma once

#include "runtime/JsonView.h"

#include <optional>

struct SqlError {
    std::string message; // what kind of failure: "constraint failed"
    std::string details; // what exactly: "UNIQUE constraint failed: scores.area"
    bool damaged = false; // the file can't be read: the key is another one, or its content is broken
    bool passing = false; // nothing is wrong with file and statement: the disk is full, or somebody else has the file
};

// How a statement went.
struct SqlResult {
    // A list with an object for every row. A column that the table lacks is absent; NULL is null.
    JsonTree rows;
    std::optional<SqlError> error; // then there are no rows
};
