#pragma once

#include "database/SqlResult.h"
#include "database/SqlStatement.h"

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
    SqlResult executeTogether(const std::vector<SqlStatement>& statements);

private:
    // A wrong key and a broken page show only when they are read.
    std::optional<SqlError> findDamage();
    SqlError error(int code) const;

    sqlite3* _database = nullptr;
    std::optional<SqlError> _openError;
};
