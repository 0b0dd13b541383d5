/*
 * Tests the database connection against real files in a temporary folder. connect and run hide its
 * asynchronous side: they start the work, turn the loop until a signal or callback sets the
 * outcome, and return it as text, so that rows and errors compare as strings. A test must connect
 * before it runs statements. Disposing a connection finishes its queued work, so a test can then
 * open the file anew and find the rows.
 */
#include "database/SqlConnection.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "support/RunUntil.h"

#include <filesystem>
#include <fstream>
#include <functional>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <sys/fsuid.h>

namespace {

namespace fs = std::filesystem;

const std::string KEY(32, 'k');

class SqlConnectionTest : public testing::Test {
protected:
    // "open", or what went wrong.
    std::string connect(const std::string& key = KEY) {
        std::optional<std::string> outcome;
        _connection = std::make_unique<SqlConnection>(single<EventLoop>(), file(), key);
        _connection->openedSignal.addFunction({_listener.lifetime(), [&] { outcome = "open"; }});
        _connection->errorSignal.addFunction({_listener.lifetime(),
            [&](const SqlError& error) { outcome = (error.damaged ? "damaged: " : "") + error.details; }});
        // Nothing may be signalled during construction, as the handlers are added after it; the
        // outcome comes once the loop turns.
        EXPECT_FALSE(outcome);
        return runUntil([&] { return outcome.has_value(); }) ? *outcome : "nothing";
    }

    // The rows as JSON, or the error.
    std::string run(std::vector<SqlStatement> statements) {
        std::optional<std::string> outcome;
        const Callback<const SqlResult&> done(_listener.lifetime(), [&](const SqlResult& result) {
            outcome = result.error ? result.error->message + " : " + result.error->details : writeJson(*result.rows);
        });
        // One statement yields its rows directly, while several run as one transaction and yield
        // an array of rows for each, as in [[],[{"sum":87}]].
        if (statements.size() == 1) {
            _connection->run(statements.front(), done);
        } else {
            _connection->runTogether(std::move(statements), done);
        }
        return runUntil([&] { return outcome.has_value(); }) ? *outcome : "nothing";
    }
    std::string run(const std::string& text) { return run({SqlStatement{text}}); }

    std::string file() const { return _folder / "game.sdb"; }

    const fs::path _folder = single<Files>().makeTemporaryFolder();
    Disposable _listener;
    // Declared last and so destroyed first, while the listener that its callbacks depend on still
    // exists.
    std::unique_ptr<SqlConnection> _connection;
};

TEST_F(SqlConnectionTest, GivesBackWhatWasBound) {
    ASSERT_EQ(connect(), "open");
    EXPECT_TRUE(_connection->connected());
    run("CREATE TABLE things (id INTEGER PRIMARY KEY, name TEXT, amount INTEGER, part REAL)");
    const std::string insert = "INSERT INTO things (name, amount, part) VALUES (:name, :amount, :part)";
    run({{insert, {{":name", "007"}, {":amount", 1700000000000}, {":part", 0.33}}}});
    // A bound quote is data and doesn't end the text. 1.5 stays as it is in an INTEGER column,
    // because SQLite converts only without loss, and NaN is stored as null.
    run({{insert, {{":name", "Ada'; --"}, {":amount", 1.5}, {":part", std::nan("")}}}});

    EXPECT_EQ(run("SELECT * FROM things"), R"([{"id":1,"name":"007","amount":1700000000000,"part":0.33},)"
                                           R"({"id":2,"name":"Ada'; --","amount":1.5,"part":null}])");
    EXPECT_EQ(run("SELECT * FROM things WHERE id = 3"), "[]");
    EXPECT_EQ(run({{"SELECT :nobody", {{":name", 1}}}}),
        "bind or column index out of range : bind or column index out of range");
}

TEST_F(SqlConnectionTest, StoresAllStatementsOfATransactionOrNone) {
    connect();
    run("CREATE TABLE coins (amount INTEGER CHECK (amount > -50))");
    run({{"INSERT INTO coins VALUES (100)"}, {"INSERT INTO coins VALUES (-20)"}});
    // -30 alone would pass the check, but -60 breaks it and takes -30 back too. Hence the sum
    // below is 100 - 20 + 7 = 87.
    EXPECT_EQ(run({{"INSERT INTO coins VALUES (-30)"}, {"INSERT INTO coins VALUES (-60)"}}),
        "constraint failed : CHECK constraint failed: coins");
    EXPECT_EQ(
        run({{"INSERT INTO coins VALUES (7)"}, {"SELECT sum(amount) AS sum FROM coins"}}), R"([[],[{"sum":87}]])");
}

TEST_F(SqlConnectionTest, FinishesWhatWasStartedBeforeItCloses) {
    connect();
    run("CREATE TABLE coins (amount INTEGER)");
    int results = 0;
    for (int i = 0; i < 20; ++i) {
        _connection->run(
            {"INSERT INTO coins VALUES (1)"}, {_listener.lifetime(), [&](const SqlResult&) { ++results; }});
    }
    // Completes the 20 queued inserts but drops their callbacks, so results stays 0 while the file
    // has the rows.
    _connection->dispose();
    EXPECT_FALSE(_connection->connected());
    single<EventLoop>().turn();
    EXPECT_EQ(results, 0);

    ASSERT_EQ(connect(), "open");
    EXPECT_EQ(run("SELECT count(*) AS count FROM coins"), R"([{"count":20}])");
}

TEST_F(SqlConnectionTest, ReadsAnOlderPlainFile) {
    const std::string older = _folder / "game.db";
    SqlConnection plain(single<EventLoop>(), older);
    plain.run({"CREATE TABLE scores (level INTEGER)"}, {});
    plain.run({"CREATE TABLE coins (amount INTEGER)"}, {});
    plain.run({"INSERT INTO coins VALUES (5)"}, {});
    // Finishes the three statements, so the file is complete before it is attached.
    plain.dispose();

    connect();
    run({{"ATTACH :file AS other KEY ''", {{":file", older}}}});
    EXPECT_EQ(
        run("SELECT name FROM other.sqlite_master WHERE type = 'table'"), R"([{"name":"scores"},{"name":"coins"}])");
    run("CREATE TABLE coins AS SELECT * FROM other.coins");
    EXPECT_EQ(run("DETACH other"), "[]");
    EXPECT_EQ(run("SELECT * FROM coins"), R"([{"amount":5}])");
}

// Whatever happens to the file, its rows stay as they were, and nothing hangs.
TEST_F(SqlConnectionTest, SurvivesFaults) {
    const auto otherKey = std::string(32, 'x');
    const auto nothing = [] {};
    const auto cutOff = [this] { fs::resize_file(file(), fs::file_size(file()) / 2); };
    const auto brokenPage = [this] {
        // Opens for reading and writing without emptying the file, so a single byte changes.
        std::fstream stream(file());
        stream.seekp(10'000);
        stream << "?";
    };
    // Unlike the fstream above, an ofstream empties the file first.
    const auto garbage = [this] { std::ofstream(file()) << std::string(5000, '?'); };
    const auto readOnly = [this] {
        // The other user must still be able to enter the folder.
        fs::permissions(_folder, fs::perms(0755));
        fs::permissions(file(), fs::perms(0444));
        setfsuid(65534); // root may write all files
    };
    const std::string write = "INSERT INTO texts VALUES (:text)";
    const struct {
        std::string name;
        std::function<void()> damage;
        // opening is what connect should return; writing is the error of a large insert and stays
        // empty where the file doesn't open.
        std::string key, setUp, opening, writing = {};
    } faults[] = {
        {"another key", nothing, otherKey, "", "damaged: file is encrypted or is not a database"},
        {"cut off", cutOff, KEY, "", "damaged: database disk image is malformed"},
        {"broken page", brokenPage, KEY, "",
            "damaged: *** in database main ***\n"
            "On tree page 2 cell 0: 12 of 20 pages missing from overflow list starting at 3"},
        {"garbage", garbage, KEY, "", "damaged: file is encrypted or is not a database"},
        {"full disk", nothing, KEY, "PRAGMA max_page_count = 30", "open", "database or disk is full"},
        {"read-only", readOnly, KEY, "", "open", "attempt to write a readonly database"},
    };
    for (const auto& fault : faults) {
        SCOPED_TRACE(fault.name);
        fs::remove(file());
        connect();
        run("CREATE TABLE texts (text TEXT)");
        run({{write, {{":text", std::string(20'000, 'a')}}}});
        // The row has to be in the file before the file is damaged.
        _connection->dispose();

        fault.damage();
        EXPECT_EQ(connect(fault.key), fault.opening);
        if (fault.opening == "open") {
            // The page limit belongs to the connection, so it is set after opening. About 22 pages
            // are in use, and another 20 for the second text would pass 30.
            run(fault.setUp);
            const SqlStatement large{write, {{":text", std::string(20'000, 'b')}}};
            EXPECT_EQ(run({large}), fault.writing + " : " + fault.writing);
            EXPECT_EQ(run({{"SELECT 1"}, large}), fault.writing + " : " + fault.writing);
            // Neither failed insert left a row behind.
            EXPECT_EQ(run("SELECT substr(text, 1, 3) AS text FROM texts"), R"([{"text":"aaa"}])");
        }
        // Undoes the change of user made by readOnly, so that later file work runs as the real
        // user again.
        setfsuid(getuid());
    }
}

} // namespace
