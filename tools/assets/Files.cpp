/*
 * Reads and writes whole files for the commands and keeps one set, shared by the process, of every
 * path that was read. read() and noteInput() fill the set and writeInputs() prints it as a make
 * rule, so that call belongs after the last read.
 */
#include "Files.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>
#include <set>
#include <sstream>
#include <stdexcept>

namespace files {

namespace {

std::set<std::string> inputs;

bool readTo(std::string& text, const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    text.assign(std::istreambuf_iterator<char>(file), {});
    return file.good() || file.eof();
}

} // namespace

std::string read(const std::string& path) {
    noteInput(path);
    std::string text;
    if (!std::filesystem::is_regular_file(path) || !readTo(text, path)) {
        throw std::runtime_error(path + ": can't be read");
    }
    return text;
}

// Paths are made absolute and tidied, so two spellings of one file become one entry. Symbolic
// links aren't followed.
void noteInput(const std::string& path) { inputs.insert(std::filesystem::absolute(path).lexically_normal()); }

std::string placeOf(const std::string& path, const std::string& text, std::ptrdiff_t offset) {
    return path + ":" + std::to_string(1 + std::count(text.begin(), text.begin() + offset, '\n'));
}

void write(const std::string& path, const std::string& text) {
    std::string present;
    if (std::filesystem::exists(path) && readTo(present, path) && present == text) {
        return;
    }
    std::ofstream file(path, std::ios::binary);
    file << text;
    if (!file.flush()) {
        throw std::runtime_error(path + ": can't be written");
    }
}

void writeInputs(const std::string& path, const std::string& output) {
    static const std::regex SPECIAL("[ #]");
    const auto escaped = [](const std::string& file) { return std::regex_replace(file, SPECIAL, "\\$&"); };
    std::ostringstream list;
    list << escaped(output) << ":";
    for (const std::string& input : inputs) {
        list << " \\\n  " << escaped(input);
    }
    write(path, list.str() + "\n");
}

} // namespace files
