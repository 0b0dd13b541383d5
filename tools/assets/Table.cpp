/*
 * Splits lines into words by place and options by key, both for tables read from files and for
 * words that are handed over directly. Values stay text until number() is asked for one.
 */
#include "Table.h"

#include "Files.h"

#include <charconv>
#include <iterator>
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
    // The whole text must be a number: "12px" stops at the p and is refused, as is an empty value.
    const auto result = std::from_chars(text.data(), text.data() + text.size(), number);
    if (result.ec != std::errc() || result.ptr != text.data() + text.size()) {
        throw std::runtime_error(where + ": " + key + " must be a number, not " + text);
    }
    return number;
}

TableLine parseTableLine(const std::vector<std::string>& words, std::string where) {
    TableLine line{std::move(where), {}, {}};
    for (const std::string& word : words) {
        // Whichever comes first decides: size=a/b is an option, art/a=b.png a word. Of two options
        // with the same key the last one counts.
        const std::size_t equals = word.find_first_of("=/"); // a path may hold both
        if (equals == std::string::npos || word[equals] == '/') {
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
        std::istringstream words(text.substr(0, text.find('#')));
        // The number goes up for blank lines too, so that errors name the true line.
        TableLine line =
            parseTableLine({std::istream_iterator<std::string>(words), {}}, path + ":" + std::to_string(++number));
        // A line of options alone is dropped as well.
        if (!line.words.empty()) {
            lines.push_back(std::move(line));
        }
    }
    return lines;
}
