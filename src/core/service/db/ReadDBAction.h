#pragma once

#include "service/db/DBAction.h"

// Reads rows as records.
template <class Record>
class ReadDBAction : public DBAction {
public:
    using ReadRow = Record (*)(JsonView row);

    ReadDBAction(SqlConnection& connection, SqlStatement statement, ReadRow readRow)
        : DBAction(connection, {std::move(statement)}), _readRow(readRow) {}

    const std::vector<Record>& records() const { return _records; }

protected:
    void readRows(const std::vector<JsonView>& rows) override {
        for (const JsonView row : rows.front().elements()) {
            _records.push_back(_readRow(row));
        }
    }

private:
    ReadRow _readRow;
    std::vector<Record> _records;
};
