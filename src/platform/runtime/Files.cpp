/*
 * Maps the game's paths to places on the machine and does the file work there, reporting most
 * failures as a FileResult. Public methods pass their paths through locate(), which chooses
 * between the install and the storage folder. write() fills a new file and renames it over the
 * target, and move() falls back on read(), write() and deleteFile() between file systems. The
 * destructor gives up the storage claim and removes the temporary folders.
 */
#include "runtime/Files.h"

#include <cerrno>
#include <cstdlib>
#include <fcntl.h>
#include <stdexcept>
#include <sys/file.h>
#include <unistd.h>
#include <utility>

namespace fs = std::filesystem;

namespace {

FileResult resultOf(const std::error_code& code) {
    if (!code) {
        return {};
    }
    // A path that leads through something that is no folder counts as missing too, as below the
    // initial storage folder /dev/null.
    const bool missing = code == std::errc::no_such_file_or_directory || code == std::errc::not_a_directory;
    return {code.message(), missing};
}

FileResult lastError() { return resultOf(std::error_code(errno, std::generic_category())); }

class OpenFile {
public:
    // The mode matters when the file is created: the owner alone may read and write it. O_CLOEXEC
    // keeps it from programs that the process starts.
    OpenFile(const fs::path& path, int flags) : _file(open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
    ~OpenFile() { close(); }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    explicit operator bool() const { return _file >= 0; }

    bool readAll(std::string& bytes) {
        char buffer[65536];
        ssize_t count = 0;
        while ((count = ::read(_file, buffer, sizeof buffer)) > 0) {
            bytes.append(buffer, static_cast<std::size_t>(count));
        }
        return count == 0;
    }

    bool writeAll(std::string_view bytes) {
        // One call may take just part of the bytes, so the rest is offered again.
        while (!bytes.empty()) {
            const auto count = ::write(_file, bytes.data(), bytes.size());
            if (count < 0) {
                return false;
            }
            bytes.remove_prefix(static_cast<std::size_t>(count));
        }
        // Forces the content to disk before write() renames the file; otherwise a power cut could
        // leave the new name with incomplete content.
        return fsync(_file) == 0;
    }

    // Forgets the descriptor, so the destructor doesn't close it a second time after an explicit
    // close().
    bool close() { return _file < 0 || ::close(std::exchange(_file, -1)) == 0; }

private:
    int _file;
};

} // namespace

Files::~Files() {
    if (_claim >= 0) {
        close(_claim);
    }
    for (const auto& folder : _temporaryFolders) {
        std::error_code ignored;
        fs::remove_all(folder, ignored);
    }
}

FileResult Files::setStorageFolder(const std::string& folder) {
    std::error_code code;
    fs::create_directories(folder, code);
    if (code) {
        return resultOf(code);
    }
    // Set before the check for writing, so that a folder that can only be read still serves reads.
    _storageFolder = folder;
    return access(folder.c_str(), W_OK) == 0 ? FileResult() : lastError();
}

bool Files::claimStorage() {
    const std::string file = locate(std::string(STORAGE) + "running").string();
    // The lock belongs to the opened file, so an older claim of this very process would block the
    // new one.
    if (_claim >= 0) {
        close(_claim);
    }
    _claim = ::open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    // Just a lock held elsewhere gives false; when the file can't be opened or locked for another
    // reason, the game may go on.
    return _claim < 0 || flock(_claim, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

bool Files::exists(const std::string& path) {
    std::error_code code;
    return fs::exists(locate(path), code);
}

FileContent Files::read(const std::string& path) {
    FileContent content;
    OpenFile file(locate(path), O_RDONLY);
    if (!file || !file.readAll(content.bytes)) {
        return {lastError()};
    }
    return content;
}

FileResult Files::write(const std::string& path, std::string_view bytes) {
    const fs::path target = locate(path);
    std::error_code code;
    fs::create_directories(target.parent_path(), code);
    if (code) {
        return resultOf(code);
    }
    // It lies in the target's folder, thus on the same file system, where rename() replaces the
    // target in one step.
    const fs::path newFile = target.string() + "." + std::to_string(getpid()) + ".new"; // nobody else writes it
    OpenFile file(newFile, O_WRONLY | O_CREAT | O_TRUNC);
    if (file && file.writeAll(bytes) && file.close() && rename(newFile.c_str(), target.c_str()) == 0) {
        return {};
    }
    // Fetched before the removal, which may change errno.
    const auto result = lastError();
    fs::remove(newFile, code);
    return result;
}

FileResult Files::move(const std::string& from, const std::string& to) {
    const fs::path target = locate(to);
    std::error_code code;
    fs::create_directories(target.parent_path(), code);
    // Overwrites the code of the line above; if the folder couldn't be made, the rename fails and
    // reports it.
    fs::rename(locate(from), target, code);
    if (code != std::errc::cross_device_link) {
        return resultOf(code);
    }
    const auto content = read(from);
    if (!content) {
        return content;
    }
    const auto written = write(to, content.bytes);
    // The source goes after the copy is complete. If deleting it fails, both files remain and the
    // error is returned.
    return written ? deleteFile(from) : written;
}

FileResult Files::deleteFile(const std::string& path) {
    return unlink(locate(path).c_str()) == 0 ? FileResult() : lastError();
}

FileResult Files::deleteFolder(const std::string& path) {
    std::error_code code;
    const auto folder = locate(path);
    // A plain file at the path is reported as missing and left alone.
    if (!fs::is_directory(folder, code)) {
        return resultOf(std::make_error_code(std::errc::no_such_file_or_directory));
    }
    fs::remove_all(folder, code);
    return resultOf(code);
}

double Files::freeSpace() const {
    std::error_code ignored;
    // On failure the library sets the value to -1 in an unsigned type, its largest number.
    return static_cast<double>(fs::space(_storageFolder, ignored).available);
}

std::string Files::makeTemporaryFolder() {
    auto folder = (fs::temp_directory_path() / "ember-pairs-XXXXXX").string();
    // mkdtemp() replaces the X's in the string itself, so folder then holds the real name.
    if (!mkdtemp(folder.data())) {
        throw std::runtime_error("No temporary folder: " + lastError().error);
    }
    _temporaryFolders.push_back(folder);
    return folder + "/";
}

std::string Files::location(const std::string& path) { return fs::absolute(locate(path)).string(); }

fs::path Files::locate(const std::string& path) {
    if (!path.starts_with(STORAGE)) {
        return _installFolder / path; // which leaves an absolute path as it is
    }
    // "app-storage:/saves/a" leads to saves/a in the storage folder. relative_path() drops further
    // leading slashes, since joining an absolute path would replace the folder.
    return _storageFolder / fs::path(path.substr(STORAGE.size())).relative_path();
}
