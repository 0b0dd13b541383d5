#pragma once

// The kinds of devices as the server knows them. It adds up those that a player has used.
enum class DeviceType { CANVAS = 1, IPAD = 2, IPHONE = 4, ANDROID_TABLET = 8, ANDROID_PHONE = 16 };

// Of this device. A desktop counts as what its screen is like.
DeviceType deviceType();
