/*
 * Passes the work on a SqlFile to a worker, whose results come back through callbacks. Opening is
 * the first task, so statements may be given before openedSignal; if opening fails, they are
 * answered with its error.
 */
#include "database/SqlConnection.h"

#include "database/SqlFile.h"
#include "runtime/Worker.h"

SqlConnection::SqlConnection(EventLoop& loop, const std::string& file, const std::string& key)
    : _file(std::make_unique<SqlFile>()), _worker(std::make_unique<Worker>(loop)) {
    _worker->run([this, file, key] { return _file->open(file, key); },
        Callback<const std::optional<SqlError>&>::to<&SqlConnection::file_openedHandler>(this));
}

// Here, while the members that onDispose() needs still exist.
SqlConnection::~SqlConnection() { dispose(); }

void SqlConnection::run(SqlStatement statement, Callback<const SqlResult&> callback) {
    // The worker is gone by then, and the callback is never called.
    if (disposed()) {
        return;
    }
    _worker->run([this, statement = std::move(statement)] { return _file->execute(statement); }, std::move(callback));
}

void SqlConnection::runTogether(std::vector<SqlStatement> statements, Callback<const SqlResult&> callback) {
    if (disposed()) {
        return;
    }
    _worker->run([this, statements = std::move(statements)] { return _file->executeTogether(statements); },
        std::move(callback));
}

void SqlConnection::keep(std::vector<SqlStatement> statements, Callback<const SqlResult&> callback) {
    if (disposed()) {
        return;
    }
    _worker->run([this, statements = std::move(statements)] { return _file->keep(statements); }, std::move(callback));
}

void SqlConnection::onDispose() {
    // The worker has to end first: finish() uses the file on the calling thread, and earlier tasks
    // hold a pointer to this connection.
    _worker.reset();
    _unsaved = _file->finish();
    _file.reset();
    _connected = false;
}

void SqlConnection::file_openedHandler(const std::optional<SqlError>& error) {
    if (error) {
        errorSignal.call(*error);
    } else {
        _connected = true;
        openedSignal.call();
    }
}
