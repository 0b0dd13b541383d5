#include "service/db/MigrateTablesDBAction.h"

#include "database/SqlConnection.h"
#include "service/db/AbstractTableDBService.h"

// A file is attached and detached outside a transaction. Where the first fails, so does what follows.
void MigrateTablesDBAction::start() {
    AbstractAction::start();
    _connection.run({"ATTACH :file AS other KEY ''", {{":file", _file}}}, {});
    std::vector<SqlStatement> queries;
    for (const auto* table : _tables) {
        queries.push_back(table->getColumns("other"));
    }
    run(std::move(queries), Callback<const Rows&>::to<&MigrateTablesDBAction::copyRows>(this));
}

void MigrateTablesDBAction::copyRows(const Rows& columns) {
    std::vector<SqlStatement> copies;
    for (std::size_t i = 0; i < _tables.size(); ++i) {
        if (auto copy = _tables[i]->copyFrom("other", columns[i])) {
            copies.push_back(std::move(*copy));
        }
    }
    run(std::move(copies), {lifetime(), [this] { setComplete(); }});
}
