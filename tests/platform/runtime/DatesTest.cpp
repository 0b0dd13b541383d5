/*
 * Writes moments, in milliseconds since 1970, as text in the local zone and reads them back.
 */
#include "runtime/Dates.h"

#include <cstdlib>
#include <ctime>
#include <gtest/gtest.h>

namespace {

class DatesTest : public testing::Test {
protected:
    // Central European rules written out, so no zone database is needed: one hour ahead of UTC,
    // two in summer.
    DatesTest() { setZone("CET-1CEST,M3.5.0,M10.5.0/3"); }
    ~DatesTest() override {
        unsetenv("TZ");
        tzset();
    }

    static void setZone(const char* zone) {
        setenv("TZ", zone, 1);
        // Makes the C library read TZ again.
        tzset();
    }
};

TEST_F(DatesTest, AreWrittenAndReadToTheSecond) {
    const std::pair<double, std::string> dates[] = {
        {1451559600000, "Thu Dec 31 12:00:00 GMT+0100 2015"},
        {1469963045000, "Sun Jul 31 13:04:05 GMT+0200 2016"},
        {-1000, "Thu Jan 01 00:59:59 GMT+0100 1970"},
    };
    for (const auto& [moment, text] : dates) {
        EXPECT_EQ(dateText(moment), text);
        EXPECT_EQ(parseDate(text), moment);
        setZone("UTC");
        EXPECT_EQ(parseDate(text), moment) << "wherever it is read";
        setZone("CET-1CEST,M3.5.0,M10.5.0/3");
    }
    // The 999 milliseconds are cut off, not rounded up.
    EXPECT_EQ(dateText(1451559600999), "Thu Dec 31 12:00:00 GMT+0100 2015");
    // 08:34:05 at -0230 is 11:04:05 UTC, the same moment as 13:04:05 at +0200 above.
    EXPECT_EQ(parseDate("07/31/2016 08:34:05 GMT-0230"), 1469963045000);
    EXPECT_EQ(localMidnight(31, 12, 2015), 1451516400000);
    EXPECT_EQ(localMidnight(31, 7, 2016), 1469916000000);
}

TEST_F(DatesTest, ThatDoNotExistAreNone) {
    // Besides broken texts, these are days, months and hours out of range: nothing is carried over
    // into the next day or year.
    for (const char* text : {"", "null", "Thu Foo 31 12:00:00 GMT+0100 2015", "Thu Dec 31 12:00 GMT+0100 2015",
             "02/30/2016 08:34:05 GMT+0000", "13/01/2016 08:34:05 GMT+0000", "02/03/2016 24:00:00 GMT+0000"}) {
        EXPECT_EQ(parseDate(text), std::nullopt) << text;
    }
}

} // namespace
