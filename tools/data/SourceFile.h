#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

// One row of a text source.
struct SourceRow {
    std::string place; // "file:row"
    std::string text;

    [[noreturn]] void fail(std::string_view message) const;
};

// Leaves out empty rows and comments, which begin with "#".
std::vector<SourceRow> readRows(const std::filesystem::path& path);

std::string readFile(const std::filesystem::path& path);
void writeFile(const std::filesystem::path& path, std::string_view content);

// All files with this extension below a folder, in the order of their names.
std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder, std::string_view extension);
