#pragma once

#include <map>
#include <string>
#include <vector>

// A line of a table: words apart by blanks, the first ones by their place, then options as `key=value`.
struct TableLine {
    std::string where; // file and line, for errors
    std::vector<std::string> words;
    std::map<std::string, std::string> options;

    std::string option(const std::string& key, const std::string& otherwise = "") const;
    double number(const std::string& key, double otherwise = 0) const;
};

// Blank lines and what follows a # are left out.
std::vector<TableLine> readTable(const std::string& path);
TableLine parseTableLine(const std::vector<std::string>& words, std::string where);
