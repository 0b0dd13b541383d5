#pragma once

#include "actions/AbstractAction.h"
#include "database/SqlConnection.h"

// Statements that the database carries out together or not at all. Success means that the file holds their work,
// whatever happens to the machine from then on.
class DBAction : public AbstractAction {
public:
    explicit DBAction(SqlConnection& connection, std::vector<SqlStatement> statements = {})
        : _connection(connection), _statements(std::move(statements)) {}

protected:
    using Rows = std::vector<JsonView>; // for each statement the list of rows that it has found

    void start() override;

    // For work of several steps: goes on when the statements have succeeded. An error ends the action.
    void run(std::vector<SqlStatement> statements, const Callback<const Rows&>& next);
    // If not, the action is complete.
    bool succeeded(const SqlResult& result);

    SqlConnection& _connection;

private:
    std::vector<SqlStatement> _statements;
};
