/*
 * Attaches the other file as "other" and walks through the tables one at a time: takeNextTable()
 * asks for the columns, copyRows() copies, table_copiedHandler() steps on. Every result passes
 * goesOn(), which decides between carrying on and ending. Tables copied before a failure stay
 * copied, and a repeated copy ignores their rows by key.
 */
#include "service/db/MigrateTablesDBAction.h"

#include "database/SqlConnection.h"
#include "runtime/Text.h"
#include "service/db/AbstractTableDBService.h"
#include "util/ErrorFactory.h"

void MigrateTablesDBAction::start() {
    AbstractAction::start();
    const auto proceed = [this](const SqlResult& result) {
        if (goesOn(result)) {
            takeNextTable();
        }
    };
    const std::string key = _key.empty() ? "" : "x'" + hexadecimal(_key) + "'";
    _connection.run({"ATTACH :file AS other KEY :key", {{":file", _file}, {":key", key}}}, {lifetime(), proceed});
}

void MigrateTablesDBAction::takeNextTable() {
    if (_table == _tables.size()) {
        // One skipped table is enough to end as failed: if the second of three can't be read, the
        // first and third are still copied.
        setComplete(_problems.empty(), _problems);
        return;
    }
    _connection.run(
        _tables[_table]->getColumns("other"), Callback<const SqlResult&>::to<&MigrateTablesDBAction::copyRows>(this));
}

void MigrateTablesDBAction::copyRows(const SqlResult& columns) {
    if (!goesOn(columns)) {
        return;
    }
    const auto copy = _tables[_table]->copyFrom("other", columns.rows);
    if (copy) {
        _connection.run(*copy, Callback<const SqlResult&>::to<&MigrateTablesDBAction::table_copiedHandler>(this));
    } else {
        // An empty result has no error, so this just moves on to the next table.
        table_copiedHandler({});
    }
}

void MigrateTablesDBAction::table_copiedHandler(const SqlResult& result) {
    if (goesOn(result)) {
        ++_table;
        takeNextTable();
    }
}

bool MigrateTablesDBAction::goesOn(const SqlResult& result) {
    const auto& error = result.error;
    if (!error) {
        return true;
    }
    ErrorFactory::reportError(this, "Can't take over everything!", error->message, error->details);
    _problems += error->message + " : " + error->details + "\n";
    if (!error->damaged && !error->passing) {
        return true; // without this table
    }
    // Set before completing, so that whoever is told of the failure can already ask
    // failedForNow().
    _failedForNow = error->passing;
    setComplete(false, _problems);
    return false;
}
