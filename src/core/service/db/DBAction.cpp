/*
 * Runs statements as one unit and turns the outcome into the action's completion. Subclasses chain
 * their steps through run(), and succeeded() is where an error is reported and ends the action.
 */
#include "service/db/DBAction.h"

#include "util/ErrorFactory.h"

void DBAction::start() {
    AbstractAction::start();
    // The list is moved out, so it is there for one run only.
    run(std::move(_statements), {lifetime(), [this] { setComplete(); }});
}

void DBAction::run(std::vector<SqlStatement> statements, const Callback<const Rows&>& next) {
    // The callback keeps a copy of next, since callers pass a temporary.
    _connection.runTogether(std::move(statements), {lifetime(), [this, next](const SqlResult& result) {
                                                        if (succeeded(result)) {
                                                            next(JsonView(result.rows).elements());
                                                        }
                                                    }});
}

bool DBAction::succeeded(const SqlResult& result) {
    if (const auto& error = result.error) {
        ErrorFactory::reportError(this, "Database error!", error->message, error->details);
        setComplete(false, error->message + " : " + error->details);
    }
    return !result.error;
}
