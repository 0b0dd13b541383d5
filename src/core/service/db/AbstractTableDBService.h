#pragma once

#include "service/db/AbstractDBService.h"
#include "service/db/ReadDBAction.h"

// A table of the player's database. Each one is a class like this, and a member of DBService:
//
//     class CheckpointsDBService : public AbstractTableDBService {
//     public:
//         explicit CheckpointsDBService(AbstractDBService& db)
//             : AbstractTableDBService(db, "checkpoints", {{"name", "TEXT PRIMARY KEY"}, {"timestamp", "INTEGER"}}) {}
//
//         auto getCheckpoints() const {
//             return readAll<std::string>([](JsonView row) { return row["name"].text(); });
//         }
//         SqlStatement addCheckpoint(const std::string& name) const {
//             return write({{"name", name}, {"timestamp", Clock::time()}});
//         }
//     };
//
// A new column is a new entry in the list: files that lack it get it when they are opened. It can't be NOT NULL without
// a DEFAULT, nor a key: the rows that players have would break that, and nothing would be stored any more.
class AbstractTableDBService {
public:
    struct Column {
        std::string name;
        std::string type;
    };

    AbstractTableDBService(
        AbstractDBService& db, std::string name, std::vector<Column> columns, std::string constraint = {});
    AbstractTableDBService(const AbstractTableDBService&) = delete;
    AbstractTableDBService& operator=(const AbstractTableDBService&) = delete;

    // For setting up the file, and for taking over another one that is attached to it.
    SqlStatement create() const;
    SqlStatement getColumns(const std::string& file = "main") const; // none where the table is missing
    std::vector<SqlStatement> addColumnsMissingIn(JsonView columns) const;
    std::optional<SqlStatement> copyFrom(const std::string& file, JsonView columns) const; // the rows that fit

protected:
    // A row, in place of the one with the same key. Hand the statement to DBService::perform().
    SqlStatement write(const std::vector<std::pair<std::string, SqlValue>>& values) const;

    // For times that may be unset, which the file tells by -1.
    static SqlValue writeMoment(std::optional<double> moment) { return moment.value_or(-1); }
    static std::optional<double> readMoment(JsonView value);

    // How many of something came or went. Whatever an older file tells, the sum of all rows can't overflow.
    static std::int64_t readAmount(JsonView value);

    // Starts to read all rows.
    template <class Record>
    std::shared_ptr<ReadDBAction<Record>> readAll(
        typename ReadDBAction<Record>::ReadRow readRow, const std::string& order = "rowid") const {
        const std::string statement = "SELECT * FROM " + _name + " ORDER BY " + order;
        return performAction<ReadDBAction<Record>>(_db.connection(statement), SqlStatement{statement}, readRow);
    }

private:
    AbstractDBService& _db;
    std::string _name;
    std::vector<Column> _columns;
    std::string _constraint;
};
