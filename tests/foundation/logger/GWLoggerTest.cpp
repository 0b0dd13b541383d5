/*
 * Follows log entries through the proxy's level filter into the shared GWLogger, and checks how
 * its text is laid out and how its size is kept down.
 */
#include "logger/GWLogger.h"
#include "support/ManualLoop.h"
#include "util/log/GWLoggerProxy.h"
#include "util/log/Log.h"

#include <gtest/gtest.h>

namespace {

const std::string OPENING =
    "(1.234s) [INFO] GWLogger v.0.95\n(1.234s) [INFO] Press [control key] to show clear button\n\n";

TEST(GWLogger, KeepsWhatTheProxyAccepts) {
    ManualLoop loop;
    Log::loggers() = {std::make_shared<GWLoggerProxy>(std::vector{LogLevel::WARN, LogLevel::FATAL})};
    Log::i("not this");
    loop.advance(1234ms);
    Log::w("x", 3);
    // Two splits in a row leave a single blank line.
    single<GWLogger>().split();
    single<GWLogger>().split();
    Log::log(LogLevel::FATAL, {"y"});
    EXPECT_EQ(single<GWLogger>().text(), OPENING + "(1.234s) [WARNING] [x, 3]\n\n(1.234s) [ERROR] [y]\n");
    // Clearing leaves three entries rather than none.
    single<GWLogger>().clear();
    EXPECT_EQ(single<GWLogger>().entries().size(), 3u);
}

TEST(GWLogger, DropsTheOldest) {
    // The limit doesn't count entries: far fewer than 1000 are written, and still old ones go.
    GWLogger logger(1000);
    for (int i = 0; i < 100; ++i) {
        logger.log(std::to_string(i));
    }
    EXPECT_EQ(logger.entries().back().text, "99");
    EXPECT_GT(logger.entries().size(), 5u);
    EXPECT_LT(logger.entries().size(), 30u);
}

} // namespace
