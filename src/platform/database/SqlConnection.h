#pragma once

#include "database/SqlResult.h"
#include "database/SqlStatement.h"
#include "runtime/Disposable.h"
#include "runtime/Signal.h"

#include <deque>

class EventLoop;
class SqlFile;
class Worker;

// An open database file. Statements run on a thread of their own, one at a time, in the order in which they were
// given; a failed one leaves the connection usable.
//
// An older, plain file is read through the same connection: "ATTACH :file AS other KEY ''", then its tables as
// other.name, and "DETACH other".
class SqlConnection : public Disposable {
public:
    // Begins to open the file, which is made when it is missing. The key has 32 bytes; without one the file is
    // not encrypted.
    SqlConnection(EventLoop& loop, const std::string& file, const std::string& key = {});
    ~SqlConnection() override;

    // One of the two comes, once.
    Signal<> openedSignal;
    Signal<const SqlError&> errorSignal;

    bool connected() const { return _connected; }

    void run(SqlStatement statement, Callback<const SqlResult&> callback);

    // Stores the work of all statements, or of none. The result is a list with the rows of each, or the first error.
    void runTogether(std::vector<SqlStatement> statements, Callback<const SqlResult&> callback);

    // The same, but while there is no room for it, it waits. Each later call of these two, and the end, tries to store
    // it first, and a later call fails when that fails.
    void keep(std::vector<SqlStatement> statements, Callback<const SqlResult&> callback);
    // After dispose(): what has found no room until the end.
    const std::deque<std::vector<SqlStatement>>& unsaved() const { return _unsaved; }

protected:
    // dispose() closes the file, after the statements that were given before. No result arrives any more.
    void onDispose() override;

private:
    void file_openedHandler(const std::optional<SqlError>& error);

    std::unique_ptr<SqlFile> _file;
    std::unique_ptr<Worker> _worker;
    bool _connected = false;
    std::deque<std::vector<SqlStatement>> _unsaved;
};
