/*
 * Checks how log parts become text, how errors are logged and thrown, and how a logger with a size
 * limit drops old lines. RecordedLog collects what the logging calls write, and the trace logger
 * runs on a time that the test moves by hand.
 */
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "support/RecordedLog.h"
#include "util/ErrorFactory.h"
#include "util/log/TraceLogger.h"

#include <gtest/gtest.h>

namespace {

struct Bundle {
    std::string toString() const { return "[Bundle (name:map)]"; }
};
// The virtual destructor makes the type polymorphic, so the log can name the real class LastLevel
// behind a Level pointer.
struct Level {
    virtual ~Level() = default;
};
struct LastLevel : Level {};

TEST(Log, TurnsPartsOfAnyKindIntoText) {
    RecordedLog log;
    const std::unique_ptr<Level> level = std::make_unique<LastLevel>();
    const char* none = nullptr;
    Log::i(Bundle(), "Created.", 1, 2.5, true, LogLevel::WARN, level, *level, none, std::shared_ptr<Level>());
    EXPECT_EQ(log.text(), "INFO [Bundle (name:map)] Created. 1 2.5 true WARN [LastLevel] [LastLevel] null null\n");
}

TEST(Log, DoesNothingWithoutLoggers) {
    struct Unread {
        // Throws if it is asked for, so the test passes only when the parts are left unconverted.
        std::string toString() const { throw std::logic_error("nobody wants the text"); }
    };
    Log::loggers().clear();
    Log::i(Unread());
}

TEST(ErrorFactory, LogsAndThrowsWhatIsFatal) {
    RecordedLog log;
    const Bundle bundle;
    try {
        ErrorFactory::throwWrongArgumentError(bundle, "size", "positive");
        FAIL();
    } catch (const Error& error) {
        EXPECT_STREQ(error.what(), "Argument size should be positive !");
        EXPECT_EQ(error.id(), Error::ALREADY_LOGGED);
        EXPECT_NE(error.stack().find("throwWrongArgumentError"), std::string::npos) << error.stack();
    }
    ErrorFactory::reportError("Can't read", 1, true, bundle);
    EXPECT_EQ(log.count("FATAL [Bundle (name:map)] Argument size should be positive !"), 1u);
    EXPECT_EQ(log.count("ERROR Can't read 1 true [Bundle (name:map)]"), 1u);
}

TEST(TraceLogger, KeepsTheNewestLines) {
    const auto time = std::make_shared<ManualTime>();
    single<EventLoop>().setTimeSource(time);
    TraceLogger logger(100);
    logger.log(LogLevel::INFO, {"first"});
    time->advance(25 * 3600 * 1000 + 7);
    logger.log(LogLevel::WARN, {"second", 2});
    const std::string second = "\n25:00:00.007 : WARN : second : 2";
    EXPECT_EQ(logger.getLog(), "\n00:00:00.000 : INFO : first" + second);

    // The lines have 28, 33 and 43 characters with their line breaks: 61 fit into 100, but 104
    // don't, so the oldest goes and 76 remain.
    logger.log(LogLevel::INFO, {std::string(20, 'x')});
    EXPECT_EQ(logger.getLog(), second + "\n25:00:00.007 : INFO : " + std::string(20, 'x'));
}

} // namespace
