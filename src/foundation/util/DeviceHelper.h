#pragma once

// What kind of device this is.
class DeviceHelper {
public:
    static double getScreenInches(); // along the diagonal
    static bool isPhone();

    // Whether it runs a system for phones and tablets.
    static bool isMobile();
};
