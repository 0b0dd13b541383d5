#pragma once

#include "runtime/FileResult.h"

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

// The files that the game reads and writes, under these paths:
//
//     assets/…           what is installed, and only read
//     app-storage:/…     what the game keeps
//     /…                 anywhere else, such as in a temporary folder
class Files {
public:
    static constexpr std::string_view STORAGE = "app-storage:/";

    Files() = default;
    ~Files();
    Files(const Files&) = delete;
    Files& operator=(const Files&) = delete;

    // Told once at the start. Without a storage folder there are no files to read, and none can be written. One that
    // can't be written is an error, but what lies there is read.
    void setInstallFolder(const std::string& folder) { _installFolder = folder; }
    FileResult setStorageFolder(const std::string& folder);

    // False when another game that runs uses the same storage folder: the two would damage each other's files. The
    // claim ends with the process.
    bool claimStorage();

    bool exists(const std::string& path);
    FileContent read(const std::string& path);

    // Makes the folders on the way. Whatever happens, the file holds either its old or its new content.
    FileResult write(const std::string& path, std::string_view bytes);
    // Also in place of a file that is there.
    FileResult move(const std::string& from, const std::string& to);

    FileResult deleteFile(const std::string& path);
    FileResult deleteFolder(const std::string& path);

    // In bytes, for what the game keeps. A very large number where nobody knows.
    double freeSpace() const;

    // A new and empty one at each call, gone with the game at the latest. Its path ends with a slash.
    std::string makeTemporaryFolder();

    // Where the path lies on this machine, for log lines and for libraries that open files themselves.
    std::string location(const std::string& path);

private:
    std::filesystem::path locate(const std::string& path);

    std::filesystem::path _installFolder;
    std::filesystem::path _storageFolder = "/dev/null"; // below it nothing can be
    int _claim = -1;
    std::vector<std::filesystem::path> _temporaryFolders;
};
