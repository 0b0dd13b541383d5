/*
 * Picks the device's kind by two questions, whether the system is Apple's mobile one and whether
 * the device is a phone; every other system counts as Android, and CANVAS is never the answer.
 */
#include "service/backend/deviceType.h"

#include "runtime/Device.h"
#include "runtime/Single.h"
#include "util/DeviceHelper.h"

DeviceType deviceType() {
    const std::string system = single<Device>().operatingSystem();
    const bool isApple = system.starts_with("iPhone") || system.starts_with("iPad") || system.starts_with("iOS");
    if (DeviceHelper::isPhone()) {
        return isApple ? DeviceType::IPHONE : DeviceType::ANDROID_PHONE;
    }
    return isApple ? DeviceType::IPAD : DeviceType::ANDROID_TABLET;
}
