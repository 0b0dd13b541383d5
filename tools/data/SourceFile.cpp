/*
 * Reads and writes whole files and lists those below a folder; a failed read or write becomes an
 * exception that names the file, and readRows() gives each row its place for later errors.
 */
#include "SourceFile.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;

void SourceRow::fail(std::string_view message) const {
    throw std::runtime_error(place + ": " + std::string(message));
}

std::vector<SourceRow> readRows(const fs::path& path) {
    std::istringstream content(readFile(path));
    std::vector<SourceRow> rows;
    std::string text;
    // Rows that are left out count too, so that the places match the file.
    for (int number = 1; std::getline(content, text); ++number) {
        // In a row of blanks nothing is found, and npos + 1 is 0, so all of it is erased.
        text.erase(text.find_last_not_of(" \t\r") + 1);
        if (!text.empty() && text.front() != '#') {
            rows.push_back({path.string() + ":" + std::to_string(number), text});
        }
    }
    return rows;
}

std::string readFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) {
        throw std::runtime_error(path.string() + ": cannot be read");
    }
    return {std::istreambuf_iterator<char>(file), {}};
}

void writeFile(const fs::path& path, std::string_view content) {
    fs::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    file << content;
    // Content may still wait in the buffer, so some errors show only after flush().
    if (!file.flush()) {
        throw std::runtime_error(path.string() + ": cannot be written");
    }
}

std::vector<fs::path> filesBelow(const fs::path& folder, std::string_view extension) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.path().extension() == extension) {
            files.push_back(entry.path());
        }
    }
    // The iterator promises no order of its own.
    std::sort(files.begin(), files.end());
    return files;
}
