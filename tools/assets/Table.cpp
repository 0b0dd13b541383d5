#include "Table.h"

#include "Files.h"

#include <charconv>
#include <sstream>
#include <stdexcept>

std::string TableLine::option(const std::string& key, const std::string& otherwise) const {
    const auto found = options.find(key);
    return found == options.end() ? otherwise : found->second;
}

double TableLine::number(const std::string& key, double otherwise) const {
    if (!options.contains(key)) {
        return otherwise;
    }
    const std::string text = option(key);
    double number = 0;
    const auto result = std::from_chars(text.data(), text.data() + text.size(), number);
    if (result.ec != std::errc() || result.ptr != text.data() + text.size()) {
        throw std::runtime_error(where + ": " + key + " must be a number, not " + text);
    }
    return number;
}

TableLine parseTableLine(const std::string& text, std::string where) {
    TableLine line{std::move(where), {}, {}};
    std::istringstream stream(text.substr(0, text.find('#')));
    for (std::string word; stream >> word;) {
        const std::size_t equals = word.find('=');
        if (equals == std::string::npos) {
            line.words.push_back(word);
        } else {
            line.options[word.substr(0, equals)] = word.substr(equals + 1);
        }
    }
    return line;
}

std::vector<TableLine> readTable(const std::string& path) {
    std::vector<TableLine> lines;
    std::istringstream stream(files::read(path));
    int number = 0;
    for (std::string text; std::getline(stream, text);) {
        TableLine line = parseTableLine(text, path + ":" + std::to_string(++number));
        if (!line.words.empty()) {
            lines.push_back(std::move(line));
        }
    }
    return lines;
}
