/*
 * Opens the game's database and keeps rows for which the disk has no room. Opening goes through
 * steps, each begun by the one before: open, create the tables, take over another file, hand over
 * waiting rows, and only then ready. A failure on the way can send it back to open, once with a
 * new file in place of a damaged one or once for good in memory. Rows that still wait when a
 * connection closes go to the shared UnsavedRows, which outlives the service.
 */
#include "service/db/AbstractDBService.h"

#include "actions/InstantAction.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Numbers.h"
#include "runtime/Single.h"
#include "service/db/InitTablesDBAction.h"
#include "service/db/MigrateTablesDBAction.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"

#include <algorithm>
#include <iterator>

namespace {

// What the run before this one found no room for.
struct UnsavedRows {
    // Copies the rows and still holds them, so that they can go to a second connection afterwards.
    void keepIn(SqlConnection& connection) const {
        for (const auto& together : _rows) {
            connection.keep(together, {});
        }
    }
    void moveTo(SqlConnection& file) {
        keepIn(file);
        _rows.clear();
    }
    void takeFrom(SqlConnection& file) {
        // The connection is closed first, so that what it then calls unsaved is final.
        file.dispose();
        std::ranges::copy(file.unsaved(), std::back_inserter(_rows));
    }
    bool empty() const { return _rows.empty(); }

private:
    std::vector<std::vector<SqlStatement>> _rows;
};

} // namespace

AbstractDBService::AbstractDBService(std::string key, bool inMemory) : _key(std::move(key)), _inMemory(inMemory) {
    open();
}

// Has to happen here: once the base class's destructor runs, the onDispose of this class can't be
// reached any more.
AbstractDBService::~AbstractDBService() { dispose(); }

std::shared_ptr<DBAction> AbstractDBService::perform(std::vector<SqlStatement> statements) {
    SqlConnection& open = connection(statements.empty() ? "nothing" : statements.front().text);
    // While there is a full file, the statements go both to it and to memory. The file gets its
    // copy first, because the vector is moved away below.
    if (_fullFile) {
        keepInFile(statements);
    }
    return performAction<DBAction>(open, std::move(statements));
}

void AbstractDBService::keep(std::vector<SqlStatement> rows) {
    SqlConnection& open = connection("keep");
    if (_fullFile) {
        open.keep(rows, {});
    }
    keepInFile(std::move(rows));
}

// The file is written also when the number in it stays the same.
std::shared_ptr<AbstractAction> AbstractDBService::tryToStore() {
    // Asked first, because a write in memory would succeed without storing anything.
    if (_inMemory) {
        return create<InstantAction>(false, "The game plays in memory!");
    }
    return perform({{"PRAGMA user_version = 1"}});
}

SqlConnection& AbstractDBService::connection(std::string_view operation) const {
    if (!ready()) {
        ErrorFactory::throwError(this, "Can't perform " + std::string(operation) + "! Service is not ready!");
    }
    return *_connection;
}

void AbstractDBService::onDispose() {
    auto& unsaved = single<UnsavedRows>();
    // With a full file, that is the connection where rows wait for the disk.
    unsaved.takeFrom(_fullFile ? *_fullFile : *_connection);
    if (_inMemory && !unsaved.empty()) { // there may be room by now
        SqlConnection file(single<EventLoop>(), single<Files>().location(ENCRYPTED_DB_FILENAME), _key);
        unsaved.moveTo(file);
        // Closes the file again and takes back what still didn't fit, for the next run.
        unsaved.takeFrom(file);
    }
    AbstractService::onDispose();
}

// The player may make room at any time, and the phone end the game after that.
void AbstractDBService::keepInFile(std::vector<SqlStatement> rows) {
    const auto done = [this](const SqlResult& result) {
        const auto& error = result.error;
        if (!error) {
            _storeAgainTimer.reset();
            return;
        }
        ErrorFactory::reportError(this, "Can't store now!", error->message, error->details);
        // Only a passing error, such as a full disk, is tried again. The timer calls keepInFile
        // with no new rows, which makes another attempt for those that wait.
        if (error->passing) {
            _storeAgainTimer.start();
            noRoomDelegate.call();
        }
    };
    (_fullFile ? _fullFile : _connection)->keep(std::move(rows), {lifetime(), done});
}

void AbstractDBService::open() {
    if (_inMemory) {
        ErrorFactory::reportError(this, "Can't store anything: the game forgets all at its end.");
    }
    const std::string file = _inMemory ? ":memory:" : single<Files>().location(ENCRYPTED_DB_FILENAME);
    _connection = std::make_unique<SqlConnection>(single<EventLoop>(), file, _key);
    _connection->openedSignal.addFunction<&AbstractDBService::connection_openedHandler>(this);
    _connection->errorSignal.addFunction<&AbstractDBService::connection_errorHandler>(this);
}

void AbstractDBService::connection_errorHandler(const SqlError& error) {
    ErrorFactory::reportError(this, "Can't read the database!", error.message, error.details);
    if (error.damaged && putAside()) {
        // This runs inside a signal of that very connection, so it is given to the event loop and
        // not destroyed here.
        single<EventLoop>().release(std::move(_connection));
        open();
    } else if (!goOnInMemory()) {
        ErrorFactory::throwError(this, "Can't play in memory!");
    }
}

bool AbstractDBService::putAside() {
    auto& files = single<Files>();
    const std::string file = ENCRYPTED_DB_FILENAME;
    // The time in the name keeps files that were put aside earlier from being overwritten.
    const std::string newName = file + ".damaged-" + numberText(single<EventLoop>().time().wallTime());
    files.move(file + "-journal", newName + "-journal"); // it is there after a crash, and would spoil the new file
    const auto moved = files.move(file, newName);
    if (!moved) {
        ErrorFactory::reportError(this, "Can't put the database aside!", moved.error);
    }
    return bool(moved);
}

bool AbstractDBService::goOnInMemory() {
    // The switch happens at most once. A second call returns false, so that a failure in memory
    // ends in an error or is accepted, and not in opening again and again.
    if (std::exchange(_inMemory, true)) {
        return false;
    }
    // Rows handed to the file but not stored yet would be lost with its connection.
    single<UnsavedRows>().takeFrom(*_connection);
    single<EventLoop>().release(std::move(_connection));
    open();
    return true;
}

void AbstractDBService::connection_openedHandler() {
    performAction<InitTablesDBAction>(*_connection, _tables)
        ->triggerOnComplete<&AbstractDBService::initAction_completeHandler>(this);
}

void AbstractDBService::initAction_completeHandler(const AbstractAction& action) {
    // Going on in memory has opened a new connection, which comes back to this handler when its
    // tables are made. Only a failure there gets to the throw below.
    if (!action.success() && goOnInMemory()) {
        return;
    }
    if (!action.success()) {
        ErrorFactory::throwError(this, "Can't init DataBase service!", action.errorMessage());
    }
    auto& files = single<Files>();
    const bool hasOlderFile = files.exists(NORMAL_DB_FILENAME);
    // There are two reasons to read another file: an older plain one exists, or the game plays in
    // memory and the encrypted file may still be readable. The plain file comes first if both
    // apply.
    const bool migrationRequired = hasOlderFile || (_inMemory && files.exists(ENCRYPTED_DB_FILENAME));
    Log::d(this, "Required migration:", migrationRequired);
    if (migrationRequired) {
        const std::string file = files.location(hasOlderFile ? NORMAL_DB_FILENAME : ENCRYPTED_DB_FILENAME);
        performAction<MigrateTablesDBAction>(*_connection, _tables, file, hasOlderFile ? "" : _key)
            ->triggerOnComplete<&AbstractDBService::migrateAction_completeHandler>(this);
    } else {
        takeOverUnsavedRows(true);
    }
}

void AbstractDBService::migrateAction_completeHandler(const MigrateTablesDBAction& action) {
    if (action.failedForNow() && goOnInMemory()) {
        return;
    }
    // The other file has to be detached before it is deleted or renamed. The error text is copied,
    // as the action may be gone by the time this runs.
    _connection->run({"DETACH other"}, {lifetime(), [this, error = action.errorMessage()] {
                                            removeOlderFile(error);
                                            takeOverUnsavedRows(error.empty());
                                        }});
}

// Nobody has written yet: when a crash comes before the file is gone, the next start takes over the same once more.
void AbstractDBService::removeOlderFile(const std::string& migrationError) {
    if (_inMemory) {
        return; // nothing else will hold what the player has, and what can't be read today may be tomorrow
    }
    const std::string file = NORMAL_DB_FILENAME;
    auto& files = single<Files>();
    FileResult removed;
    if (migrationError.empty()) {
        Log::d(this, "Finished migration from", file);
        removed = files.deleteFile(file);
    } else {
        ErrorFactory::reportError(this, "Failed to migrate", file, migrationError);
        // Under the new name game.db.failed it isn't found at the next start, so the failed
        // migration isn't repeated each time.
        removed = files.move(file, file + ".failed");
    }
    if (!removed) {
        ErrorFactory::reportError(this, "Can't remove", file, removed.error);
    }
}

// On disk, the waiting rows simply move into the file. In memory they are copied, so that the
// player sees them, and if everything stored could be read, a second connection to the file takes
// them as well. From then on perform and keep write to both.
void AbstractDBService::takeOverUnsavedRows(bool knowsAll) {
    auto& unsaved = single<UnsavedRows>();
    if (!_inMemory) {
        unsaved.moveTo(*_connection);
    } else if (!unsaved.empty()) {
        unsaved.keepIn(*_connection);
        if (knowsAll) { // else what he wins now could replace better scores
            _fullFile = std::make_unique<SqlConnection>(
                single<EventLoop>(), single<Files>().location(ENCRYPTED_DB_FILENAME), _key);
            unsaved.moveTo(*_fullFile);
            // Adds nothing, but brings in the handler that starts the timer and tells of the
            // missing room.
            keepInFile({});
        }
    }
    const auto done = [this](const SqlResult& result) {
        // Without an error the service is ready. With one on disk, it opens again in memory and
        // isn't ready yet; with one in memory, there is nothing left to switch to, and it is ready
        // all the same.
        if (!result.error || !goOnInMemory()) {
            setReady();
        }
    };
    _connection->runTogether({}, {lifetime(), done}); // fails while they wait
}
