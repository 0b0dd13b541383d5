#include "TextSources.h"

#include "SourceFile.h"
#include "runtime/JsonView.h"

#include <algorithm>
#include <array>
#include <nlohmann/json.hpp>
#include <set>

namespace {

// The first is the one that the others translate.
constexpr std::array LANGUAGES = {"en", "de", "es", "fr", "it", "pt", "tr"};

std::string withLineBreaks(std::string text) {
    for (std::size_t at = 0; (at = text.find("\\n", at)) != std::string::npos;) {
        text.replace(at, 2, 1, '\n');
    }
    return text;
}

std::multiset<std::string> placeholders(const std::string& text) {
    std::multiset<std::string> found;
    for (auto begin = text.find('['); begin != std::string::npos; begin = text.find('[', begin + 1)) {
        found.insert(text.substr(begin, text.find(']', begin) - begin));
    }
    return found;
}

class TextReader {
public:
    void read(const std::filesystem::path& path) {
        _section.clear();
        for (const SourceRow& row : readRows(path)) {
            if (row.text.front() == '[' && row.text.back() == ']') {
                _section = row.text.substr(1, row.text.size() - 2);
            } else if (row.text.front() != ' ') {
                beginText(row);
            } else {
                addTranslation(row);
            }
        }
        endText();
    }

    Texts texts;

private:
    void beginText(const SourceRow& row) {
        endText();
        if (_section.empty()) {
            row.fail("a text needs a section above it");
        }
        _keyRow = row;
        _key = _section + "." + row.text;
        if (texts[LANGUAGES.front()].contains(_key)) {
            row.fail("\"" + _key + "\" stands here for the second time");
        }
    }

    void addTranslation(const SourceRow& row) {
        const auto begin = row.text.find_first_not_of(' ');
        const std::string language = row.text.substr(begin, 2);
        if (std::find(LANGUAGES.begin(), LANGUAGES.end(), language) == LANGUAGES.end() ||
            row.text.size() < begin + 4 || row.text[begin + 2] != ' ') {
            row.fail("a language and its text should stand here");
        }
        auto& english = texts[LANGUAGES.front()];
        if (language != LANGUAGES.front() && !english.contains(_key)) {
            row.fail("the English text stands first");
        }
        const std::string text = withLineBreaks(row.text.substr(begin + 3));
        if (text.find("  ") != std::string::npos) {
            row.fail("the game shows double blanks as one");
        }
        if (!texts[language].emplace(_key, text).second) {
            row.fail("a second text for the same language");
        }
        if (placeholders(text) != placeholders(english[_key])) {
            row.fail("the placeholders differ from the English text");
        }
    }

    void endText() {
        for (const char* language : LANGUAGES) {
            if (!_key.empty() && !texts[language].contains(_key)) {
                _keyRow.fail(std::string("no text in the language \"") + language + "\"");
            }
        }
        _key.clear();
    }

    std::string _section;
    std::string _key;
    SourceRow _keyRow;
};

} // namespace

Texts readTexts(const std::filesystem::path& folder) {
    TextReader reader;
    for (const auto& path : filesBelow(folder, ".txt")) {
        reader.read(path);
    }
    return reader.texts;
}

std::string languageFile(const std::map<std::string, std::string>& texts) {
    return Json(texts).dump(2, ' ', true) + "\n";
}
