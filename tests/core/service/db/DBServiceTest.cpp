/*
 * Plays one start of the game after another on real database files and checks what DBService
 * keeps, takes over from older files, or puts aside. The parts of the service, such as scores or
 * checkpoints, make statements; perform() runs them and tells the result, while keep() holds on to
 * them until they can be stored. When the file can't be used, the service becomes ready all the
 * same and works in memory. The tests bring this about with FullDisk, with a second connection
 * that locks the file, or with damaged files, and call open() for the next start.
 */
#include "service/db/DBService.h"
#include "model/levels/LevelId.h"
#include "model/scores/HighScoresModel.h"
#include "runtime/Error.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "support/FullDisk.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

// As the first players have them. A column that comes later must not be added here.
const std::vector<SqlStatement> FIRST_TABLES = {
    {"CREATE TABLE properties (name TEXT PRIMARY KEY, value TEXT, timestamp INTEGER)"},
    {"CREATE TABLE playerScores (area INTEGER, level INTEGER, score INTEGER, percentComplete REAL, timestamp "
     "INTEGER, "
     "PRIMARY KEY (area, level))"},
    {"CREATE TABLE currencyTransactions (id INTEGER PRIMARY KEY, amount INTEGER, timestamp INTEGER)"},
    {"CREATE TABLE energyTransactions (id INTEGER PRIMARY KEY, amount INTEGER, timestamp INTEGER)"},
    {"CREATE TABLE inventoryItemsTransactions (id INTEGER PRIMARY KEY, type TEXT NOT NULL, amount INTEGER, "
     "reason TEXT, timestamp INTEGER)"},
    {"CREATE TABLE socialActions (type TEXT, key TEXT, startedAt INTEGER, collectedAt INTEGER, "
     "purchasedCount INTEGER, PRIMARY KEY (type, key))"},
    {"CREATE TABLE checkpoints (name TEXT PRIMARY KEY, timestamp INTEGER)"},
    {"CREATE TABLE purchases (id TEXT PRIMARY KEY, product TEXT, timestamp INTEGER)"},
    {"CREATE TABLE quests (difficulty INTEGER PRIMARY KEY, type TEXT, progress TEXT, unlockAt INTEGER, "
     "expiresAt INTEGER, rewardType TEXT, goal TEXT, isGenerated INTEGER)"},
    {"CREATE TABLE treasureHunt (id INTEGER PRIMARY KEY, status INTEGER, endTimestamp INTEGER)"},
    {"CREATE TABLE acceptedRequests (id TEXT PRIMARY KEY, timestamp INTEGER)"},
    {"CREATE TABLE sentRequests (fromUid TEXT, type TEXT, key TEXT, uid TEXT, expiresAt INTEGER, isTold INTEGER, "
     "PRIMARY KEY (fromUid, type, key, uid))"},
};

// A test begins with a service that is ready and ends with none. In between _db is null after
// close(), until open() makes the next one.
class DBServiceTest : public testing::Test {
protected:
    DBServiceTest() { open(); }
    ~DBServiceTest() override { close(); }

    // The next start of the game.
    void open(char key = 'k') {
        // The earlier service has to let go of the file before the next one opens it. At the first
        // call there is none yet, and close() does nothing to an empty pointer.
        close();
        // The key is one letter repeated 32 times, so another letter stands for a file that this
        // key can't open.
        _db = std::make_unique<DBService>(std::string(32, key));
        // The file is opened while the loop runs, so a new service is not ready yet, and whoever
        // uses it has to wait.
        EXPECT_FALSE(_db->ready());
        EXPECT_TRUE(runUntil([this] { return _db->ready(); })) << _log.text();
    }
    void close() {
        // Running actions go first, as they may still use the service that is deleted next.
        single<EventLoop>().disposeRunning();
        _db.reset();
    }

    // Runs the statements as one action. They are stored together or not at all, see
    // ReportsWhatItCantDo.
    void store(std::vector<SqlStatement> statements) {
        const auto action = finish(_db->perform(std::move(statements)));
        EXPECT_TRUE(action->success()) << action->errorMessage();
    }

    // A file as an older version of the game has left it.
    void writeOlderFile(const std::string& file, const std::string& key, std::vector<SqlStatement> statements) {
        // Lives just for this call, so that the file is no longer in use when the test goes on to
        // open().
        SqlConnection connection(single<EventLoop>(), _files.location(file), key);
        connection.runTogether(std::move(statements), {});
    }

    RecordedLog _log;
    ManualLoop _loop;
    Files& _files = single<Files>();
    std::unique_ptr<DBService> _db;
};

TEST_F(DBServiceTest, ReadsAtTheNextStartWhatWasWritten) {
    const double now = _loop.time().wallTime();
    // The later value of uuid replaces the first. Both 007 and 12E5 look like numbers and would
    // change if a column took them for such: 007 would become 7.
    std::vector<SqlStatement> rows{_db->properties.setProperty("uuid", "old"),
        _db->properties.setProperty("uuid", "007"), _db->checkpoints.addCheckpoint("12E5"),
        _db->energy.addEnergyTransaction(-1),
        _db->socialActions.updateSocialAction({"unlockArea", "13", 0, std::nullopt, 2}),
        _db->treasureHunt.updateTreasureHunt({0, 2, now, std::nullopt, {{{40, 0}, {41, 1}, {42, 2}}}})};
    for (std::uint32_t stars = 0; stars <= 3; ++stars) {
        // The level equals the stars, so row 2 must have 2 stars when it is read back. The score
        // is beyond a signed 32-bit integer, but within an unsigned one.
        rows.push_back(_db->scores.updateScore({12, static_cast<int>(stars), 4'000'000'000, stars}));
    }
    // The first energy statement was made before this and is stored after it, yet its timestamp
    // must be the earlier time: a statement takes the time at which it is made.
    _loop.time().setWallTime(now + 5);
    rows.push_back(_db->energy.addEnergyTransaction(-2));
    store(rows);
    open();

    const auto properties = finish(_db->properties.getProperties());
    ASSERT_EQ(properties->records().size(), 1u);
    EXPECT_EQ(properties->records()[0].value, "007");
    EXPECT_EQ(finish(_db->checkpoints.getCheckpoints())->records(), std::vector<std::string>{"12E5"});

    const auto scores = finish(_db->scores.getScores());
    ASSERT_EQ(scores->records().size(), 4u);
    for (std::uint32_t stars = 0; stars <= 3; ++stars) {
        EXPECT_EQ(scores->records()[stars].stars, stars);
        EXPECT_EQ(scores->records()[stars].score, 4'000'000'000);
    }

    const auto energy = finish(_db->energy.getEnergyTransactions());
    EXPECT_EQ(energy->records().at(0).timestamp, now);
    EXPECT_EQ(energy->records().at(1).amount, -2);

    const auto social = finish(_db->socialActions.getSocialActions());
    // A start at 0 and no collection at all have to stay different: the first is a time, the
    // second is null in the table.
    EXPECT_EQ(social->records().at(0).startedAt, 0);
    EXPECT_EQ(social->records().at(0).collectedAt, std::nullopt);

    const auto hunt = finish(_db->treasureHunt.getTreasureHuntInfo());
    EXPECT_EQ(hunt->records().at(0).startTime, now);
    EXPECT_EQ(hunt->records().at(0).endTime, std::nullopt);
    EXPECT_EQ(hunt->records().at(0).chests[2].levelId, 42u);
}

TEST_F(DBServiceTest, GivesOlderFilesTheColumnsThatTheyLack) {
    close();
    // The constructor has already made a file with the newest tables, which has to go before an
    // old one can take its name.
    _files.deleteFile(DBService::ENCRYPTED_DB_FILENAME);
    std::vector<SqlStatement> firstFile = FIRST_TABLES;
    // Three values fill all the columns of the first table: id, status and end. It has no column
    // for the start, so the start is read as empty and not as 0.
    firstFile.push_back({"INSERT INTO treasureHunt VALUES (0, 1, 300)"});
    writeOlderFile(DBService::ENCRYPTED_DB_FILENAME, std::string(32, 'k'), firstFile);
    open();
    const auto hunt = finish(_db->treasureHunt.getTreasureHuntInfo());
    EXPECT_EQ(hunt->records().at(0).startTime, std::nullopt);
    EXPECT_EQ(hunt->records().at(0).endTime, 300);
    // Writes a start as well, which works only if the column has really been added to the file.
    store({_db->treasureHunt.updateTreasureHunt({0, 1, 200, 300, {}})});
}

TEST_F(DBServiceTest, TakesOverAnOlderPlainFileOnce) {
    const std::string older = DBService::NORMAL_DB_FILENAME;
    // Columns are matched by name and not by place: here the timestamp stands before the name, and
    // the extra column is ignored. A table that the game doesn't know is left out, and the missing
    // timestamp of the transactions is no hindrance.
    writeOlderFile(older, {},
        {{"CREATE TABLE checkpoints (timestamp INTEGER, name STRING PRIMARY KEY, more INTEGER)"},
            {"INSERT INTO checkpoints VALUES (5, 'isPayer', 7)"}, {"CREATE TABLE forgotten (name STRING)"},
            {"CREATE TABLE currencyTransactions (id INTEGER PRIMARY KEY, amount INTEGER)"},
            {"INSERT INTO currencyTransactions VALUES (1, 100), (2, -30)"},
            {"CREATE TABLE quests (difficulty INTEGER PRIMARY KEY, type STRING, progress TEXT, unlockAt INTEGER, "
             "expiresAt INTEGER, rewardType TEXT, goal TEXT, isGenerated INTEGER)"},
            {R"(INSERT INTO quests VALUES (1, 'winLayouts', '[3,5]', 100, 200,
                '{"type":"cash","key":null,"amount":10}', '{"x":4,"y":null,"z":null}', 0))"}});
    open();
    EXPECT_EQ(finish(_db->checkpoints.getCheckpoints())->records(), std::vector<std::string>{"isPayer"});
    EXPECT_EQ(finish(_db->currency.getCurrencyTransactions())->records(), (std::vector<std::int64_t>{100, -30}));
    EXPECT_EQ(finish(_db->quests.getQuests())->records().at(0)->wonLevels, (std::vector<int>{3, 5}));
    // The older file has to be gone, or the next start would take over the same rows again.
    EXPECT_FALSE(_files.exists(older));
    // Neither the unknown table nor the extra column counts as an error.
    EXPECT_EQ(_log.count("ERROR"), 0u) << _log.text();
}

TEST_F(DBServiceTest, LeavesBehindWhatDoesNotFit) {
    const std::string older = DBService::NORMAL_DB_FILENAME;
    // Rows are judged one by one. Level -1 is left out, while level 1 comes over even without
    // score and stars. The amounts are the largest 64-bit integer, and two of them can't be added
    // without overflow.
    writeOlderFile(older, {},
        {{"CREATE TABLE checkpoints (name STRING)"}, {"INSERT INTO checkpoints VALUES ('isPayer')"},
            {"CREATE TABLE playerScores (area INTEGER, level INTEGER)"},
            {"INSERT INTO playerScores VALUES (0, -1), (0, 1)"},
            {"CREATE TABLE currencyTransactions (id INTEGER PRIMARY KEY, amount INTEGER)"},
            {"INSERT INTO currencyTransactions VALUES (1, 9223372036854775807), (2, 9223372036854775807)"}});
    open();
    EXPECT_EQ(finish(_db->checkpoints.getCheckpoints())->records().size(), 1u);
    EXPECT_EQ(finish(_db->scores.getScores())->records().size(), 1u);
    // Each amount is cut down to 4294967295, so that the sum is 8589934590, which fits well into
    // 64 bits. The round brackets matter: curly ones would make a list of 2 and UINT32_MAX.
    const std::vector<std::int64_t> mostCoins(2, UINT32_MAX); // whose sum is no overflow
    EXPECT_EQ(finish(_db->currency.getCurrencyTransactions())->records(), mostCoins);
    EXPECT_FALSE(_files.exists(older));

    // A text can't become the whole number that the key of this table needs. The file is renamed
    // then and not deleted, and its old name is free again.
    writeOlderFile(older, {}, {{"CREATE TABLE quests (difficulty TEXT)"}, {"INSERT INTO quests VALUES ('hard')"}});
    open();
    EXPECT_FALSE(_files.exists(older));
    EXPECT_TRUE(_files.exists(older + ".failed")) << "nobody else has the table that couldn't be read";

    _files.write(
        older, "this was never a database, and it is longer than the head of one: " + std::string(1000, '?'));
    open();
    EXPECT_FALSE(_files.exists(older));
}

// However little room there is, he plays with what he had, and the first start with enough takes it over.
TEST_F(DBServiceTest, LeavesAnOlderFileAloneOnAFullDisk) {
    const std::string older = DBService::NORMAL_DB_FILENAME;
    // The hex text has two characters for each byte, so the long property has 200,000 of them.
    // That is more than the largest room below, so that the takeover has to fail in each round, be
    // it at the start or far along.
    writeOlderFile(older, {},
        {{"CREATE TABLE checkpoints (name STRING)"}, {"INSERT INTO checkpoints VALUES ('isPayer')"},
            {"CREATE TABLE properties (name TEXT, value TEXT)"},
            {"INSERT INTO properties VALUES ('long', hex(zeroblob(100000)))"}});
    const auto playsWithIt = [this] {
        return finish(_db->checkpoints.getCheckpoints())->records() == std::vector<std::string>{"isPayer"};
    };
    close();
    // The new file has to be missing, so that the older one is the only source of what he plays
    // with.
    _files.deleteFile(DBService::ENCRYPTED_DB_FILENAME);
    for (const int room : {1, 10'000, 100'000}) {
        SCOPED_TRACE(room);
        // Ends with each round. The last open() therefore finds enough room and does the takeover
        // for good.
        const FullDisk disk(room);
        open();
        EXPECT_TRUE(_db->inMemory());
        EXPECT_TRUE(playsWithIt());
        EXPECT_TRUE(_files.exists(older));
    }
    open();
    EXPECT_FALSE(_db->inMemory());
    EXPECT_TRUE(playsWithIt());
    EXPECT_FALSE(_files.exists(older));
}

// Who wins a level while the disk is full goes on from there also at the next start. What was refused stays refused.
TEST_F(DBServiceTest, StoresWhatHasHappenedOnceThereIsRoom) {
    // In one round the same service goes on until there is room, in the other a new one starts
    // while the disk is still full. Both must end with the same rows.
    for (const bool goesOn : {false, true}) {
        HighScoresModel scores(*_db);
        EXPECT_TRUE(runUntil([&scores] { return scores.ready(); }));
        // An optional, so that the disk can get room in the middle of the round and not just at
        // its end.
        std::optional<FullDisk> disk(std::in_place);
        scores.getPlayerHighScore(LevelId::getLevelId(0, 0)).setHighScore(100, 1);
        scores.getPlayerHighScore(LevelId::getLevelId(0, 1)).setHighScore(200, 2);
        // The caller of perform() is told of the failure, so this transaction must not turn up
        // later. The scores above have nobody to tell and are kept.
        EXPECT_FALSE(finish(_db->perform({_db->currency.addCurrencyTransaction(5)}))->success());
        EXPECT_TRUE(finish(_db->currency.getCurrencyTransactions())->success());
        if (!goesOn) { // but starts the game anew after an error
            open();
            EXPECT_TRUE(_db->inMemory());
            // The new service reads the file and adds what is still waiting, so what is kept has
            // to outlive the service that took it.
            EXPECT_EQ(finish(_db->scores.getScores())->records().size(), 2u);
        }
        disk.reset();
        // The waiting score of 200 for this level has to be written before this one. If it came
        // afterwards, it would replace the 300.
        store({_db->scores.updateScore({0, 1, 300, 3})});
        open();
        const auto stored = finish(_db->scores.getScores());
        ASSERT_EQ(stored->records().size(), 2u);
        EXPECT_EQ(stored->records()[0].score, 100u);
        EXPECT_EQ(stored->records()[1].score, 300u) << "the later one counts";
        EXPECT_TRUE(finish(_db->currency.getCurrencyTransactions())->records().empty());
        // Leaves no scores for the next round, which counts the rows again.
        store({{"DELETE FROM playerScores"}});
    }
}

// He makes room, looks whether the game is still there, and the phone ends it without a word.
TEST_F(DBServiceTest, StoresByItselfOnceThereIsRoom) {
    for (const bool startsAnew : {false, true}) { // after an error
        std::optional<FullDisk> disk(std::in_place);
        // Nobody waits for a result here, and nothing in the test asks for the storing again: the
        // service has to try by itself.
        _db->keep({_db->checkpoints.addCheckpoint("isPayer")});
        if (startsAnew) {
            open();
        }
        _loop.advance(1s);
        disk.reset();
        // Long enough for the next attempt to fall due, and the second after it lets the attempt
        // finish.
        _loop.advance(10s);
        _loop.advance(1s);
        // Reads the file while _db is still open. The row must already be there, as a game that is
        // ended without a word has no chance to store at its end.
        const DBService next(std::string(32, 'k'));
        EXPECT_TRUE(runUntil([&next] { return next.ready(); }));
        EXPECT_EQ(finish(next.checkpoints.getCheckpoints())->records(), std::vector<std::string>{"isPayer"});
        open();
        store({{"DELETE FROM checkpoints"}});
    }
}

// After an error somebody else reads the file, and the game can't.
TEST_F(DBServiceTest, StoresAtItsEndWhatWaitedForAFileInUse) {
    std::optional<FullDisk> disk(std::in_place);
    // Can't be stored now, and still waits after close(), when there is no service at all.
    _db->keep({_db->checkpoints.addCheckpoint("isPayer")});
    close();
    // Has the same file and key as the service and stays open to the end, first to lock the file
    // and then to look into it.
    SqlConnection other(single<EventLoop>(), _files.location(DBService::ENCRYPTED_DB_FILENAME), std::string(32, 'k'));
    // Runs one statement and drives the loop until its answer is there. Gives the number of rows
    // in the result, which is of use only for a SELECT.
    const auto run = [&other](const std::string& statement) {
        std::size_t rows = 0;
        bool done = false;
        other.run({statement}, {other.lifetime(), [&](const SqlResult& result) {
                                    EXPECT_FALSE(result.error);
                                    rows = JsonView(result.rows).elements().size();
                                    done = true;
                                }});
        EXPECT_TRUE(runUntil([&done] { return done; }));
        return rows;
    };
    // Locks the file before the service starts, so that it finds it in use. Lock and full disk are
    // both gone before close(), and no time is given to try again in between, so the storing is
    // left to the end of the service.
    run("BEGIN EXCLUSIVE");
    open();
    run("COMMIT");
    disk.reset();
    close();
    EXPECT_EQ(run("SELECT * FROM checkpoints"), 1u);
}

// A new version has a table more, and the player gets in with what he has.
TEST_F(DBServiceTest, PlaysInMemoryWhileThereIsNoRoomForANewTable) {
    // Without this table the file looks like one of an earlier version, and the next start has to
    // add the table, which takes room.
    store({{"DROP TABLE treasureHunt"}, _db->checkpoints.addCheckpoint("isPayer")});
    const auto playsWithIt = [this] {
        return finish(_db->checkpoints.getCheckpoints())->records() == std::vector<std::string>{"isPayer"};
    };
    {
        const FullDisk disk;
        open();
        EXPECT_TRUE(_db->inMemory());
        EXPECT_TRUE(playsWithIt());
        // Succeeds, as the tables in memory take it, but it is gone at the next start. That is why
        // playsWithIt() compares the whole list.
        store({_db->checkpoints.addCheckpoint("forgotten")});
    }
    open();
    EXPECT_FALSE(_db->inMemory());
    EXPECT_TRUE(playsWithIt());
}

// Such as one with a bad sector, or of another owner.
TEST_F(DBServiceTest, PlaysInMemoryWithoutAFileThatCantBeOpened) {
    const std::string file = DBService::ENCRYPTED_DB_FILENAME;
    close();
    _files.deleteFile(file);
    // A folder under the name of the file can't be opened as a database, whatever the key.
    std::filesystem::create_directory(_files.location(file));
    open();
    EXPECT_TRUE(_db->inMemory());
    store({_db->checkpoints.addCheckpoint("isPayer")});
    close();
    // The service must neither delete nor rename what it can't open, not even at its end, so this
    // is looked at after close().
    EXPECT_TRUE(std::filesystem::is_directory(_files.location(file)));
    // close() leaves files and folders alone, so the test has to free the name for the next one.
    _files.deleteFolder(file);
}

TEST_F(DBServiceTest, WaitsForTheNextStartWhileAnOlderFileIsInUse) {
    const std::string older = DBService::NORMAL_DB_FILENAME;
    writeOlderFile(
        older, {}, {{"CREATE TABLE checkpoints (name STRING)"}, {"INSERT INTO checkpoints VALUES ('isPayer')"}});
    {
        SqlConnection other(single<EventLoop>(), _files.location(older));
        bool locked = false;
        // The lock holds until the connection goes at the end of this block, and the service must
        // not start before it is there.
        other.run({"BEGIN EXCLUSIVE"}, {other.lifetime(), [&locked] { locked = true; }});
        EXPECT_TRUE(runUntil([&locked] { return locked; }));
        close();
        // Made after the other connection and so destroyed before it: the older file is locked for
        // the whole life of this service.
        const DBService db(std::string(32, 'k'));
        EXPECT_TRUE(runUntil([&db] { return db.ready(); }));
        EXPECT_TRUE(db.inMemory());
    }
    open();
    EXPECT_EQ(finish(_db->checkpoints.getCheckpoints())->records().size(), 1u);
}

// The player begins anew, but the file stays for those who can help him.
TEST_F(DBServiceTest, PutsAFileAsideThatCantBeRead) {
    const std::string file = DBService::ENCRYPTED_DB_FILENAME;
    // Keeps just the first 5000 bytes, so that the file has a beginning but not all its pages.
    const auto cutOff = [&] { _files.write(file, _files.read(file).bytes.substr(0, 5000)); };
    for (const bool otherKey : {true, false}) {
        store({_db->checkpoints.addCheckpoint("isPayer")});
        // The name holds the time at which the file is put aside. It can be worked out beforehand,
        // because the clock stands still until it is moved by hand.
        const std::string aside = file + ".damaged-" + numberText(_loop.time().wallTime());
        close();
        if (!otherKey) {
            cutOff();
        }
        // A journal of this name belongs to the database beside it. It must not keep the new file
        // from being opened.
        _files.write(file + "-journal", "left by a crash");
        open(otherKey ? 'x' : 'k');
        EXPECT_TRUE(finish(_db->checkpoints.getCheckpoints())->records().empty());
        EXPECT_TRUE(_files.exists(aside));
        // Gives the next round another time, and with it another name to put the file aside.
        _loop.advance(1s);
    }
    std::filesystem::create_directory( // so that it has to stay where it is
        _files.location(file + ".damaged-" + numberText(_loop.time().wallTime())));
    // The file has the key of k by now, so it can't be read with x, and the folder takes the name
    // it would be put aside under. Then it stays where it is, and the next start with the right
    // key can use it.
    open('x');
    EXPECT_TRUE(_db->inMemory());
    open();
    EXPECT_FALSE(_db->inMemory());
}

TEST_F(DBServiceTest, ReportsWhatItCantDo) {
    const auto action =
        finish(_db->perform({_db->scores.updateScore({0, 0, 10, 3}), _db->scores.updateScore({0, 1, 10, 4})}));
    EXPECT_FALSE(action->success());
    EXPECT_EQ(action->errorMessage(), "constraint failed : CHECK constraint failed: playerScores");
    EXPECT_EQ(_log.count("Database error! constraint failed"), 1u);
    EXPECT_TRUE(finish(_db->scores.getScores())->records().empty());

    // The loop has not run since this service was made, so it can't be ready. Asking too early
    // throws at once, instead of giving an action that fails later, and the log names the
    // statement.
    const DBService opening(std::string(32, 'k'));
    EXPECT_THROW(opening.scores.getScores(), Error);
    EXPECT_EQ(_log.count("Can't perform SELECT * FROM playerScores ORDER BY rowid! Service is not ready!"), 1u);
}

} // namespace
