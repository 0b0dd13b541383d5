/*
 * Builds the SQL for one table from its name, columns and constraint. While a file is set up,
 * create(), getColumns() and addColumnsMissingIn() serve in this order, the rows of the second
 * being the input of the third; copyFrom() takes the same kind of rows from an attached file.
 * Nothing is executed here: the caller gets statements.
 */
#include "service/db/AbstractTableDBService.h"

#include <algorithm>

namespace {

// With the prefix ":" the parts a and b give ":a, :b".
std::string list(const std::vector<std::string>& parts, const std::string& prefix = {}) {
    std::string text;
    for (const std::string& part : parts) {
        text += (text.empty() ? "" : ", ") + prefix + part;
    }
    return text;
}

bool has(JsonView columns, const std::string& name) {
    return std::ranges::any_of(
        columns.elements(), [&name](JsonView column) { return column["name"].text() == name; });
}

} // namespace

AbstractTableDBService::AbstractTableDBService(
    AbstractDBService& db, std::string name, std::vector<Column> columns, std::string constraint)
    : _db(db), _name(std::move(name)), _columns(std::move(columns)), _constraint(std::move(constraint)) {
    // All members are set by now, but the derived class is not constructed yet.
    db.addTable(*this);
}

// A table that exists stays as it is, even with fewer columns, so addColumnsMissingIn() has to
// follow.
SqlStatement AbstractTableDBService::create() const {
    std::vector<std::string> parts;
    for (const Column& column : _columns) {
        parts.push_back(column.name + " " + column.type);
    }
    if (!_constraint.empty()) {
        parts.push_back(_constraint);
    }
    return {"CREATE TABLE IF NOT EXISTS " + _name + " (" + list(parts) + ")"};
}

SqlStatement AbstractTableDBService::getColumns(const std::string& file) const {
    return {"PRAGMA " + file + ".table_info(" + _name + ")"};
}

std::vector<SqlStatement> AbstractTableDBService::addColumnsMissingIn(JsonView columns) const {
    std::vector<SqlStatement> additions;
    for (const Column& column : _columns) {
        if (!has(columns, column.name)) {
            additions.push_back({"ALTER TABLE " + _name + " ADD COLUMN " + column.name + " " + column.type});
        }
    }
    return additions;
}

// Rows whose key is taken in main, or that break a constraint, are skipped. Columns that the other
// file lacks get their defaults.
std::optional<SqlStatement> AbstractTableDBService::copyFrom(const std::string& file, JsonView columns) const {
    std::vector<std::string> shared;
    for (const Column& column : _columns) {
        if (has(columns, column.name)) {
            shared.push_back(column.name);
        }
    }
    // Also the case when the other file has no such table.
    if (shared.empty()) {
        return {};
    }
    return SqlStatement{"INSERT OR IGNORE INTO main." + _name + " (" + list(shared) + ") SELECT " + list(shared) +
                        " FROM " + file + "." + _name};
}

// Replacing deletes the old row, so a column left out falls back to its default instead of keeping
// its value. Names and values pair up as "(name) VALUES (:name)".
SqlStatement AbstractTableDBService::write(const std::vector<std::pair<std::string, SqlValue>>& values) const {
    SqlStatement statement;
    std::vector<std::string> names;
    for (const auto& [name, value] : values) {
        names.push_back(name);
        statement.parameters.emplace_back(":" + name, value);
    }
    statement.text = "INSERT OR REPLACE INTO " + _name + " (" + list(names) + ") VALUES (" + list(names, ":") + ")";
    return statement;
}

std::optional<double> AbstractTableDBService::readMoment(JsonView value) {
    return value.real() == -1 ? std::nullopt : std::optional(value.real());
}

std::int64_t AbstractTableDBService::readAmount(JsonView value) {
    // At 4294967295 per row at most, it takes more than two billion rows to overflow the sum.
    constexpr std::int64_t MOST = UINT32_MAX;
    return std::clamp(value.int64(), -MOST, MOST);
}
