/*
 * Turns a folder of hand-edited sources into the folder the game loads: JSON is checked and
 * repacked, while map areas, levels and messages are generated. The copying runs first, so a
 * generated file with the same path replaces a copied one. Any failure travels as an exception to
 * main, which prints it and returns 1; what was written before it stays on disk.
 */
#include "LevelTable.h"
#include "Levels.h"
#include "MapLayouts.h"
#include "TextSources.h"
#include "assets/Files.h"
#include "util/sprintf.h"

#include <algorithm>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace fs = std::filesystem;
using Json = nlohmann::ordered_json;

namespace {

std::vector<std::string> filesBelow(const fs::path& folder, const std::string& extension) {
    std::vector<std::string> paths;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.path().extension() == extension) {
            paths.push_back(entry.path());
        }
    }
    // The directory iterator promises no order, so sorting keeps the order of reading, and which
    // error is met first, repeatable.
    std::ranges::sort(paths);
    return paths;
}

void write(const fs::path& path, const std::string& content) {
    fs::create_directories(path.parent_path());
    files::write(path, content + "\n");
}

// What is written by hand in the game's own form keeps its place.
void copyJson(const fs::path& sources, const fs::path& assets) {
    for (const std::string& path : filesBelow(sources, ".json")) {
        try {
            // The relative path keeps subfolders: SOURCES/a/b.json becomes ASSETS/a/b.json.
            // Parsing rejects broken JSON, dumping drops the whitespace, and ordered_json leaves
            // the keys in their written order.
            write(assets / fs::relative(path, sources), Json::parse(files::read(path)).dump());
        } catch (const Json::exception& error) {
            throw std::runtime_error(path + ": " + error.what());
        }
    }
}

void writeMap(const fs::path& sources, const fs::path& assets) {
    const int areaCount = static_cast<int>(readLevelTable(sources / "levels/levels.txt").areas.size());
    int number = 0;
    for (const Json& layout : mapLayouts(areaCount, sources / "map/decorations.txt")) {
        write(assets / util::sprintf("map/files/area%02d.json", ++number), layout.dump());
    }
}

void writeLevels(const fs::path& sources, const fs::path& assets) {
    for (const auto& [path, content] : makeLevels(sources)) {
        write(assets / path, content.dump());
    }
}

void writeTexts(const fs::path& sources, const fs::path& assets) {
    const auto languages = readTexts(filesBelow(sources / "texts", ".txt"));
    // Runs only after every text has been read, so a faulty source leaves the old messages in
    // place. It also drops anything copyJson has put in this folder.
    fs::remove_all(assets / "messages"); // a language may be gone
    for (const auto& [language, texts] : languages) {
        write(assets / "messages" / ("messages-" + language + ".json"), Json(texts).dump(2, ' ', true));
    }
}

} // namespace

int main(int argc, char** argv) {
    if (argc != 3) {
        std::fputs("Usage: data_tool SOURCES ASSETS\n", stderr);
        return 2;
    }
    const fs::path sources = argv[1];
    const fs::path assets = argv[2];
    try {
        copyJson(sources, assets);
        writeMap(sources, assets);
        writeLevels(sources, assets);
        writeTexts(sources, assets);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
