/*
 * Checks that the keys in the packaged JSON settings also occur as words in the C++ sources. One
 * pass over the sources collects their words into a set; the JSON files directly in the assets
 * folder and in common/files are then walked recursively against it. A key passes when its name
 * stands anywhere in a source, even in a comment, so a pass does not prove that the setting is
 * read.
 */
#include "data/packagedFile.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <set>

namespace {

namespace fs = std::filesystem;

using Words = std::set<std::string, std::less<>>;

Words wordsOfTheSources() {
    Words words;
    for (const fs::path& path : fs::recursive_directory_iterator(SOURCES_DIR)) {
        if (path.extension() != ".cpp" && path.extension() != ".h") {
            continue;
        }
        std::string word;
        for (const char character : Files().read(path).bytes) {
            if (std::isalnum(static_cast<unsigned char>(character)) || character == '_') {
                word += character;
            } else if (!word.empty()) {
                words.insert(std::exchange(word, {}));
            }
        }
    }
    return words;
}

void expectKnownKeys(JsonView json, const std::string& place, const Words& words) {
    // Their members have names of their own.
    static const Words NAMED = {"placementPresets", "tutorials", "gameContinuePurchaseOffers"};
    // Nobody reads these.
    static const Words UNREAD = {"comboMultipliers", "goalsExcludeCount", "refreshThreshold"};
    for (const auto& [key, value] : json.members()) {
        const std::string name = key.substr(0, key.find('/')); // what follows is a test group
        // The exemption looks at the last part of the place, so it covers the direct members of
        // "tutorials" and not what lies inside them. At "/common/files/tutorials.json/tutorials" a
        // tutorial's name is let through, but its "steps" must be a known word again.
        const bool isKnown = words.contains(name) || UNREAD.contains(name) || NAMED.contains(fs::path(place).filename());
        EXPECT_TRUE(isKnown) << place << "/" << key;
        expectKnownKeys(value, place + "/" + name, words);
    }
    for (const JsonView element : json.elements()) {
        expectKnownKeys(element, place, words);
    }
}

// A setting whose name is misspelt keeps its default, without a word.
TEST(Keys, AreAllKnownToTheGame) {
    const Words words = wordsOfTheSources();
    for (const std::string folder : {"", "common/files"}) {
        for (const fs::path& path : fs::directory_iterator(ASSETS_DIR "/" + folder)) {
            if (path.extension() == ".json") {
                const std::string file = folder + "/" + path.filename().string();
                expectKnownKeys(packagedFile(file), file, words);
            }
        }
    }
}

} // namespace
