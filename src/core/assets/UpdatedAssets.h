#pragma once

#include "util/Version.h"

#include <optional>
#include <set>

// Packaged files that an update has replaced: single<UpdatedAssets>(). A set of them lies in a folder of its own and
// counts from the moment when its record is written, so all of them are new or all are old.
//
// The first error ends that: from the next run of the game on the packaged files count, all of them, until the process
// has ended and the server has another set. A start that is killed is no error.
class UpdatedAssets {
public:
    UpdatedAssets() { choose(); }

    // Before a run of the game reads its first file. What counts now does so until an update or the next run.
    void choose();

    // Where to read a packaged file: "assets/…" itself, or what has taken its place.
    std::string locate(const std::string& path) const;

    // None without a set for the running version.
    const std::optional<Version>& assetsVersion() const { return _set.assetsVersion; }
    const std::set<std::string>& paths() const { return _set.paths; }
    const std::string& folder() const { return _set.folder; }

    // Lets the files in that folder count from now on. The update's name tells it from all others. False when the
    // record can't be written: then all stays as it is.
    bool switchTo(const std::string& folder, const Version& assetsVersion, const std::set<std::string>& paths,
        const std::string& updateName);

    void remove();

    // One of the files is broken, or the game has met an error that they may have caused. False when there are none.
    bool reject();
    bool hasRejected(const std::string& updateName) const;
    // Not in a process that has rejected one: a start meets one bad update at most.
    bool takesUpdates() const { return !_hasRejected; }

private:
    struct Set {
        std::optional<Version> assetsVersion;
        std::string updateName;
        std::string folder;
        std::set<std::string> paths;
    };

    Set _set;
    bool _hasRejected = false;
};
