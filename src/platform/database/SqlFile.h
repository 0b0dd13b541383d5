#pragma once

#include "database/SqlResult.h"
#include "database/SqlStatement.h"

#include <deque>

struct sqlite3;

// The database file of a connection, which only the connection's worker touches.
class SqlFile {
public:
    SqlFile() = default;
    ~SqlFile();
    SqlFile(const SqlFile&) = delete;
    SqlFile& operator=(const SqlFile&) = delete;

    std::optional<SqlError> open(const std::string& file, const std::string& key);

    SqlResult execute(const SqlStatement& statement);
    SqlResult executeTogether(const std::vector<SqlStatement>& statements); // after what was kept
    SqlResult keep(std::vector<SqlStatement> statements);
    std::deque<std::vector<SqlStatement>> finish(); // with what still waits

private:
    SqlResult executeTransaction(const std::vector<SqlStatement>& statements);
    // A wrong key and a broken page show only when they are read.
    std::optional<SqlError> findDamage();
    SqlError error(int code) const;

    sqlite3* _database = nullptr;
    std::optional<SqlError> _openError;
    std::deque<std::vector<SqlStatement>> _kept; // until there is room
};
