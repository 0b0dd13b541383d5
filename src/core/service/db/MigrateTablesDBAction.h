#pragma once

#include "database/SqlResult.h"
#include "service/db/DBAction.h"

class AbstractTableDBService;

// Takes over what another file holds in the tables and columns that there are today, table by table. Rows that don't
// fit stay behind, and so does a table that can't be read. An older, plain file has no key.
class MigrateTablesDBAction : public DBAction {
public:
    MigrateTablesDBAction(SqlConnection& connection, const std::vector<const AbstractTableDBService*>& tables,
        std::string file, std::string key)
        : DBAction(connection), _tables(tables), _file(std::move(file)), _key(std::move(key)) {}

    // After a failure: the disk was full, or somebody else had the file. The next start may succeed.
    bool failedForNow() const { return _failedForNow; }

protected:
    void start() override;

private:
    void takeNextTable();
    void copyRows(const SqlResult& columns);
    void table_copiedHandler(const SqlResult& result);
    // Whether the action goes on after this result.
    bool goesOn(const SqlResult& result);

    const std::vector<const AbstractTableDBService*>& _tables;
    std::string _file;
    std::string _key;
    std::size_t _table = 0; // that is being taken over
    std::string _problems; // a line for each
    bool _failedForNow = false;
};
