/*
 * Runs one query and turns each row into a Record with the given function, in the order of the
 * query.
 */
#pragma once

#include "service/db/DBAction.h"

// Reads rows as records, also while the disk is full.
template <class Record>
class ReadDBAction : public DBAction {
public:
    using ReadRow = Record (*)(JsonView row);

    ReadDBAction(SqlConnection& connection, SqlStatement statement, ReadRow readRow)
        : DBAction(connection), _statement(std::move(statement)), _readRow(readRow) {}

    // Empty until the action has succeeded.
    const std::vector<Record>& records() const { return _records; }

protected:
    void start() override {
        // Skips DBAction::start(), which would run the base class's empty list and complete the
        // action without these rows.
        AbstractAction::start();
        _connection.run(_statement, Callback<const SqlResult&>::template to<&ReadDBAction::readRows>(this));
    }

private:
    void readRows(const SqlResult& result) {
        // On an error succeeded() has already completed the action.
        if (succeeded(result)) {
            for (const JsonView row : JsonView(result.rows).elements()) {
                _records.push_back(_readRow(row));
            }
            setComplete();
        }
    }

    SqlStatement _statement;
    ReadRow _readRow;
    std::vector<Record> _records;
};
