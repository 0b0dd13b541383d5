#pragma once

#include "runtime/FileResult.h"
#include "runtime/StartOptions.h"

#include <string>

// The machine that the game runs on: single<Device>(). Tests can put another in its place.
class Device {
public:
    virtual ~Device() = default;

    // Once at the start: what they say holds in place of what the machine tells.
    void setOptions(StartOptions options) { _options = std::move(options); }

    // In pixels; known once the window is open.
    int screenWidth() const;
    int screenHeight() const;
    double dotsPerInch() const; // 160 when unknown

    std::string language() const; // two letters, "en" when unknown
    std::string operatingSystem() const;
    std::string applicationVersion() const;
    double memoryInUse() const; // in bytes
    // Gives back what the process has freed, which it else keeps for later.
    void returnFreeMemory() const;

    // Has the game store its files in a folder of its own, below the player's.
    FileResult openStorage() const;

    virtual void copyToClipboard(const std::string& text);
    virtual std::string textOfClipboard() const;
    // Outside the game: pages of the web and of app stores, nothing else.
    virtual void openUrl(const std::string& url);

private:
    StartOptions _options;
};
