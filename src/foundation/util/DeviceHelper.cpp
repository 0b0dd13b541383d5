/*
 * Judges the device by its screen and the name of its system, asking the shared Device anew at
 * each call.
 */
#include "util/DeviceHelper.h"

#include "runtime/Device.h"
#include "runtime/Numbers.h"
#include "runtime/Single.h"

#include <cmath>

double DeviceHelper::getScreenInches() {
    const Device& device = single<Device>();
    // The diagonal in pixels over the dots per inch: 1080 by 1920 at 440 is about 2203 / 440, or 5
    // inches.
    return setPrecision(std::hypot(device.screenWidth(), device.screenHeight()) / device.dotsPerInch(), 2);
}

bool DeviceHelper::isPhone() { return getScreenInches() < 6.5; }

bool DeviceHelper::isMobile() {
    const std::string system = single<Device>().operatingSystem();
    return system.find("Windows") == std::string::npos && system.find("Mac") == std::string::npos;
}
