/*
 * Runs statements on a SQLite file and gives their rows as Json, or an error that says whether it
 * is damage or may pass. Transactions go through executeTogether(), which first stores what keep()
 * has put aside for want of room, so the order of changes is kept. When opening fails, the handle
 * is closed, and later statements get the opening's error.
 */
#include "database/SqlFile.h"

#include "runtime/Text.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#define SQLITE_HAS_CODEC
#include <sqlite3.h>

namespace {

Json columnValue(sqlite3_stmt* statement, int column) {
    switch (sqlite3_column_type(statement, column)) {
    case SQLITE_NULL:
        return nullptr;
    case SQLITE_INTEGER:
        return sqlite3_column_int64(statement, column);
    case SQLITE_FLOAT:
        return sqlite3_column_double(statement, column);
    default:
        // For text and blobs. The bytes are counted after the conversion to text, and the explicit
        // length preserves zeros inside.
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        return std::string(text ? text : "", sqlite3_column_bytes(statement, column));
    }
}

// An index of 0, for a name that the statement doesn't have, makes SQLite refuse the value, and so
// the statement fails.
int bind(sqlite3_stmt* statement, int index, const SqlValue& value) {
    if (const auto* whole = std::get_if<std::int64_t>(&value)) {
        return sqlite3_bind_int64(statement, index, *whole);
    }
    if (const auto* real = std::get_if<double>(&value)) {
        return sqlite3_bind_double(statement, index, *real);
    }
    if (const auto* text = std::get_if<std::string>(&value)) {
        // SQLITE_TRANSIENT lets SQLite make its own copy.
        return sqlite3_bind_text(statement, index, text->data(), static_cast<int>(text->size()), SQLITE_TRANSIENT);
    }
    return sqlite3_bind_null(statement, index);
}

} // namespace

SqlFile::~SqlFile() { sqlite3_close(_database); }

std::optional<SqlError> SqlFile::open(const std::string& file, const std::string& key) {
    int code = sqlite3_open_v2(file.c_str(), &_database, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
    if (code == SQLITE_OK && !key.empty()) {
        // 32 bytes become 64 digits, 67 characters with x and the quotes.
        const std::string keyText = "x'" + hexadecimal(key) + "'"; // used as it is, not as a password
        code = sqlite3_key(_database, keyText.data(), static_cast<int>(keyText.size()));
    }
    if (code != SQLITE_OK) {
        // Taken before the handle is closed, since the message comes from it.
        _openError = error(code);
    } else {
        constexpr int WAIT_FOR_OTHERS = 2000; // ms; another process may just have the file
        sqlite3_busy_timeout(_database, WAIT_FOR_OTHERS);
        // These settings must come after the key and before findDamage(), the first to read pages.
        execute({"PRAGMA cipher_compatibility = 3"}); // the files' format, whatever version of the library is there
        execute({"PRAGMA cipher_page_size = 1024"});
        execute({"PRAGMA cipher_default_compatibility = 3"}); // and that of files attached to it
        execute({"PRAGMA synchronous = EXTRA"}); // or the last change could be undone after a power cut
        _openError = findDamage();
    }
    if (_openError) {
        sqlite3_close(std::exchange(_database, nullptr)); // so that the file can be moved away
    }
    return _openError;
}

SqlResult SqlFile::execute(const SqlStatement& statement) {
    if (!_database) {
        return {nullptr, _openError};
    }
    sqlite3_stmt* prepared = nullptr;
    // Only the first statement in the text is prepared; SQLite ignores what follows it here.
    int code = sqlite3_prepare_v2(_database, statement.text.c_str(), -1, &prepared, nullptr);
    for (const auto& [name, value] : statement.parameters) {
        if (code == SQLITE_OK) {
            code = bind(prepared, sqlite3_bind_parameter_index(prepared, name.c_str()), value);
        }
    }
    SqlResult result{std::make_shared<Json>(Json::array()), {}};
    if (code == SQLITE_OK) {
        // SQLITE_ROW comes for each row, then SQLITE_DONE. If stepping fails halfway, the rows
        // read so far are dropped.
        while ((code = sqlite3_step(prepared)) == SQLITE_ROW) {
            Json& row = result.rows->emplace_back(Json::object());
            for (int column = 0; column < sqlite3_column_count(prepared); ++column) {
                row.emplace(sqlite3_column_name(prepared, column), columnValue(prepared, column));
            }
        }
    }
    if (code != SQLITE_DONE) {
        // Before sqlite3_finalize, while the connection's message still belongs to this failure.
        result = {nullptr, error(code)};
    }
    sqlite3_finalize(prepared);
    return result;
}

SqlResult SqlFile::executeTogether(const std::vector<SqlStatement>& statements) {
    // With A and B waiting and the disk full, A fails again and all stops: neither B nor the new
    // statements may overtake it. A leaves the queue once it is stored or its error isn't a
    // passing one.
    while (!_kept.empty()) {
        if (SqlResult result = executeTransaction(_kept.front()); result.error && result.error->passing) {
            return result;
        }
        _kept.pop_front();
    }
    return executeTransaction(statements);
}

SqlResult SqlFile::keep(std::vector<SqlStatement> statements) {
    SqlResult result = executeTogether(statements);
    // Also queued when an older entry was what failed, and then behind it. Other errors would only
    // come again, so nothing waits for them.
    if (result.error && result.error->passing && !statements.empty()) {
        _kept.push_back(std::move(statements));
    }
    return result;
}

std::deque<std::vector<SqlStatement>> SqlFile::finish() {
    executeTogether({}); // there may be room by now
    return std::exchange(_kept, {});
}

SqlResult SqlFile::executeTransaction(const std::vector<SqlStatement>& statements) {
    // If BEGIN fails, its error keeps the statements and COMMIT from running.
    SqlResult all{std::make_shared<Json>(Json::array()), execute({"BEGIN"}).error};
    for (const SqlStatement& statement : statements) {
        if (!all.error) {
            const SqlResult result = execute(statement);
            all.rows->push_back(result.rows ? std::move(*result.rows) : Json());
            all.error = result.error;
        }
    }
    if (!all.error) {
        all.error = execute({"COMMIT"}).error;
    }
    if (all.error) {
        all.rows = nullptr;
        // SQLite ends the transaction itself after some errors, and autocommit is on again; a
        // COMMIT that finds the file busy leaves it open.
        if (_database && !sqlite3_get_autocommit(_database)) {
            execute({"ROLLBACK"});
        }
    }
    return all;
}

std::optional<SqlError> SqlFile::findDamage() {
    const SqlResult result = execute({"PRAGMA quick_check(1)"});
    if (result.error) {
        return result.error;
    }
    // The check is limited to one finding, so the first column of the first row tells it: "ok" or
    // what is broken.
    const std::string finding = result.rows->front().front();
    return finding == "ok" ? std::nullopt : std::optional(SqlError{sqlite3_errstr(SQLITE_CORRUPT), finding, true});
}

SqlError SqlFile::error(int code) const {
    // Errors that can vanish without a change to the statements; keep() waits only for these.
    constexpr int PASSING[] = {SQLITE_BUSY, SQLITE_LOCKED, SQLITE_FULL, SQLITE_IOERR, SQLITE_NOMEM, SQLITE_CANTOPEN,
        SQLITE_READONLY, SQLITE_PERM};
    const bool damaged = code == SQLITE_NOTADB || code == SQLITE_CORRUPT;
    const bool passing = std::ranges::find(PASSING, code) != std::end(PASSING);
    return {sqlite3_errstr(code), sqlite3_errmsg(_database), damaged, passing};
}
