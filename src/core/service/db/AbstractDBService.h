#pragma once

#include "database/SqlConnection.h"
#include "service/AbstractService.h"
#include "util/RetryTimer.h"

class AbstractAction;
class AbstractTableDBService;
class DBAction;
class MigrateTablesDBAction;

// The encrypted file that holds what the player has and has done. It is ready when all its tables are there and an
// older, plain file has been taken over. A damaged file is put aside, and a new one begins. While a full disk has no
// room for a new file or table, or a file can't be read for now, the player plays in memory, with what can be read.
class AbstractDBService : public AbstractService {
public:
    static constexpr auto ENCRYPTED_DB_FILENAME = "app-storage:/game.sdb";
    static constexpr auto NORMAL_DB_FILENAME = "app-storage:/game.db";

    explicit AbstractDBService(std::string key, bool inMemory = false);
    ~AbstractDBService() override;

    // All may be forgotten when the game ends. So what the player gets only once must wait for a start that can keep it.
    bool inMemory() const { return _inMemory; }

    // Stores the work of all statements or of none, in the order of the calls. What was performed is also stored when
    // this service ends before.
    std::shared_ptr<DBAction> perform(std::vector<SqlStatement> statements);

    // For rows about what has happened in any case, such as a won level. While the disk is full they wait, also for the
    // next run of the game, and nothing that comes later is stored before them.
    void keep(std::vector<SqlStatement> rows);
    Delegate<> noRoomDelegate; // at each time that they have to wait

    // Fails when nothing can be kept now: in memory, and while the disk is full.
    std::shared_ptr<AbstractAction> tryToStore();

    // For actions of one's own. Throws an Error while the service is not ready.
    SqlConnection& connection(std::string_view operation) const;

    // Each table does so when it is made.
    void addTable(const AbstractTableDBService& table) { _tables.push_back(&table); }

protected:
    void onDispose() override;

private:
    void keepInFile(std::vector<SqlStatement> rows);

    void open();
    void connection_errorHandler(const SqlError& error);
    bool putAside();
    bool goOnInMemory();

    void connection_openedHandler();
    void initAction_completeHandler(const AbstractAction& action);
    void migrateAction_completeHandler(const MigrateTablesDBAction& action);
    void removeOlderFile(const std::string& migrationError);
    void takeOverUnsavedRows(bool knowsAll);

    std::string _key;
    bool _inMemory;
    std::unique_ptr<SqlConnection> _connection;
    std::unique_ptr<SqlConnection> _fullFile; // where all that is written in memory waits for room, too
    RetryTimer _storeAgainTimer{{lifetime(), [this] { keepInFile({}); }}};
    std::vector<const AbstractTableDBService*> _tables;
};
