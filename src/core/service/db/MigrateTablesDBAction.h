#pragma once

#include "service/db/DBAction.h"

class AbstractTableDBService;

// Takes over what an older, plain file holds in the tables and columns that there are today: all of it or nothing.
class MigrateTablesDBAction : public DBAction {
public:
    MigrateTablesDBAction(
        SqlConnection& connection, const std::vector<const AbstractTableDBService*>& tables, std::string file)
        : DBAction(connection), _tables(tables), _file(std::move(file)) {}

protected:
    void start() override;

private:
    void copyRows(const Rows& columns);

    const std::vector<const AbstractTableDBService*>& _tables;
    std::string _file;
};
