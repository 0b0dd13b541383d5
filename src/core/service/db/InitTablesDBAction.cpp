/*
 * Brings the file up to the declared tables in three steps, each started by the success of the one
 * before: create tables, read their columns, add what is missing. Each step is a unit of its own,
 * and repeating them does no harm.
 */
#include "service/db/InitTablesDBAction.h"

#include "service/db/AbstractTableDBService.h"

void InitTablesDBAction::start() {
    AbstractAction::start();
    std::vector<SqlStatement> creations;
    for (const auto* table : _tables) {
        creations.push_back(table->create());
    }
    run(std::move(creations), Callback<const Rows&>::to<&InitTablesDBAction::readColumns>(this));
}

void InitTablesDBAction::readColumns() {
    std::vector<SqlStatement> queries;
    for (const auto* table : _tables) {
        queries.push_back(table->getColumns());
    }
    run(std::move(queries), Callback<const Rows&>::to<&InitTablesDBAction::addMissingColumns>(this));
}

void InitTablesDBAction::addMissingColumns(const Rows& columns) {
    std::vector<SqlStatement> additions;
    // The queries were made in the order of _tables, so columns[i] belongs to _tables[i].
    for (std::size_t i = 0; i < _tables.size(); ++i) {
        for (SqlStatement& addition : _tables[i]->addColumnsMissingIn(columns[i])) {
            additions.push_back(std::move(addition));
        }
    }
    run(std::move(additions), {lifetime(), [this] { setComplete(); }});
}
