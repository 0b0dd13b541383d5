#include "SourceFile.h"
#include "TextSources.h"
#include "runtime/JsonView.h"

#include <cstdio>
#include <exception>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

// What is written by hand in the game's own form keeps its place.
void copyJson(const fs::path& sources, const fs::path& assets) {
    for (const fs::path& path : filesBelow(sources, ".json")) {
        const std::string content = readFile(path);
        std::string error;
        if (!parseJson(content, &error)) {
            throw std::runtime_error(path.string() + ": " + error);
        }
        writeFile(assets / path.lexically_relative(sources), content);
    }
}

void writeTexts(const fs::path& sources, const fs::path& assets) {
    for (const auto& [language, texts] : readTexts(sources / "texts")) {
        writeFile(assets / "messages" / ("messages-" + language + ".json"), languageFile(texts));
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
        writeTexts(sources, assets);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
