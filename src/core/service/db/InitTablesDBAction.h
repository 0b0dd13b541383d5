/*
 * Declares the action whose start() leads through readColumns() to addMissingColumns().
 */
#pragma once

#include "service/db/DBAction.h"

class AbstractTableDBService;

// Makes the tables and columns that the file lacks.
class InitTablesDBAction : public DBAction {
public:
    InitTablesDBAction(SqlConnection& connection, const std::vector<const AbstractTableDBService*>& tables)
        : DBAction(connection), _tables(tables) {}

protected:
    void start() override;

private:
    void readColumns();
    void addMissingColumns(const Rows& columns);

    // Only a reference: the list must outlive the action and keep its order meanwhile.
    const std::vector<const AbstractTableDBService*>& _tables;
};
