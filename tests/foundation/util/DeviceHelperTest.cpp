/*
 * Checks what is derived from the device's screen, the form of a Uuid, and that the start of the
 * application is logged once. The device is shared, so a test that depends on the screen sets it
 * first.
 */
#include "util/DeviceHelper.h"
#include "runtime/Device.h"
#include "runtime/Single.h"
#include "support/RecordedLog.h"
#include "util/Uuid.h"
#include "util/log/ApplicationStartedEvent.h"

#include <gtest/gtest.h>

namespace {

void pretendScreen(int width, int height, double dotsPerInch) {
    StartOptions options;
    options.width = width;
    options.height = height;
    options.dotsPerInch = dotsPerInch;
    single<Device>().setOptions(options);
}

TEST(DeviceHelper, TellsPhonesFromTablets) {
    pretendScreen(1080, 1920, 420);
    // The diagonal in pixels over the density, to two decimals: about 2202.9 / 420 gives 5.25, and
    // below 3018.9 / 240 gives 12.58.
    EXPECT_EQ(DeviceHelper::getScreenInches(), 5.25);
    EXPECT_TRUE(DeviceHelper::isPhone());
    pretendScreen(1600, 2560, 240);
    EXPECT_EQ(DeviceHelper::getScreenInches(), 12.58);
    EXPECT_FALSE(DeviceHelper::isPhone());
}

TEST(Uuid, HasThirtyTwoDigits) {
    const std::string text = Uuid().toString();
    EXPECT_EQ(text.size(), 32u);
    EXPECT_EQ(text.find_first_not_of("0123456789ABCDEF"), std::string::npos) << text;
    EXPECT_NE(Uuid().toString(), text);
}

TEST(ApplicationStartedEvent, IsLoggedOnce) {
    RecordedLog log;
    pretendScreen(1080, 1920, 420);
    ApplicationStartedEvent::log();
    // The second call adds a notice instead of the event.
    ApplicationStartedEvent::log();
    EXPECT_EQ(log.count("INFO APPLICATION_STARTED"), 1u);
    EXPECT_EQ(log.count("Screen: 1080 1920\n\tDPI: 420"), 1u);
    EXPECT_EQ(log.count("Event already logged!"), 1u);
}

} // namespace
