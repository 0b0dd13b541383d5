#pragma once

#include "util/Version.h"

#include <optional>
#include <set>

// Packaged files that an update has replaced: single<UpdatedAssets>(). A set of them lies in a folder of its own and
// counts from the moment when its record is written, so all of them are new or all are old.
class UpdatedAssets {
public:
    UpdatedAssets() { read(); }

    // Where to read a packaged file: "assets/…" itself, or what has taken its place.
    std::string locate(const std::string& path) const;

    // None without a set for the running version.
    const std::optional<Version>& assetsVersion() const { return _assetsVersion; }
    const std::set<std::string>& paths() const { return _paths; }
    const std::string& folder() const { return _folder; }

    // Lets the files in that folder count from now on. False when the record can't be written: then all stays as it is.
    bool switchTo(const std::string& folder, const Version& assetsVersion, const std::set<std::string>& paths);

    void remove();

    // A set that lets two starts of the game fail is left alone, until another one comes.
    void startBegins();
    void startIsComplete();
    bool lastStartHasFailed() const { return _lastStartHasFailed; }

private:
    void read();

    std::optional<Version> _assetsVersion;
    std::string _folder;
    std::set<std::string> _paths;
    bool _lastStartHasFailed = false;
    bool _leftAlone = false;
};
