/*
 * Reads text sources into one map for each language, and stops at a text that lacks a language,
 * comes twice or has other placeholders than the English one. TextReader goes through the rows: a
 * section in brackets, a name that begins a text, then indented rows with a language and its
 * words. Section and name form the key, which stays current until the next name or the end of the
 * file, where endText() checks it. One reader takes all files, so keys must differ among them too.
 */
#include "TextSources.h"

#include "assets/Files.h"
#include "runtime/Text.h"

#include <algorithm>
#include <array>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

// The first is the one that the others translate.
constexpr std::array LANGUAGES = {"en", "de", "es", "fr", "it", "pt", "tr"};

void replaceAll(std::string& text, const std::string& from, const std::string& to) {
    // Goes on behind the inserted text, so a replacement that contains what is sought isn't
    // replaced again.
    for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size()) {
        text.replace(at, from.size(), to);
    }
}

// French sets a blank before these marks, German and Spanish before the percent sign. No line may end there.
void keepMarksInLine(std::string& text) {
    for (const std::string mark : {"!", "?", ":", ";", "%", "»"}) {
        replaceAll(text, " " + mark, "\u00A0" + mark);
    }
    replaceAll(text, "« ", "«\u00A0");
}

// No short word stands alone on the last line of a longer text.
void keepLastWordsTogether(std::string& text) {
    constexpr std::size_t SHORT_WORD = 7;
    constexpr std::size_t LONGER_TEXT = 20;
    const std::size_t blank = text.rfind(' ');
    // Lengths are counted in decoded characters, not in UTF-8 bytes.
    if (blank != std::string::npos && decodeUtf8(text.substr(blank + 1)).size() <= SHORT_WORD &&
        decodeUtf8(text.substr(0, blank)).size() >= LONGER_TEXT) {
        text.replace(blank, 1, "\u00A0");
    }
}

std::multiset<std::string> placeholders(const std::string& text) {
    std::multiset<std::string> found;
    for (auto begin = text.find('['); begin != std::string::npos; begin = text.find('[', begin + 1)) {
        // Takes the opening bracket and what follows, without the closing one. As a multiset, the
        // result tells how often each placeholder occurs but not where, so a translation may
        // change their order.
        found.insert(text.substr(begin, text.find(']', begin) - begin));
    }
    return found;
}

class TextReader {
public:
    void read(const std::string& path) {
        std::istringstream file(files::read(path));
        int number = 0;
        for (std::string row; std::getline(file, row);) {
            _place = path + ":" + std::to_string(++number);
            if (row.empty() || row.front() == '#') {
                continue;
            }
            if (row.front() == '[') {
                _section = row.substr(1, row.find(']') - 1);
            } else if (row.front() == ' ') {
                addTranslation(row);
            } else {
                beginText(row);
            }
        }
        endText();
    }

    Texts texts;

private:
    [[noreturn]] void fail(const std::string& message) const { throw std::runtime_error(_place + ": " + message); }

    void beginText(const std::string& name) {
        // Has to come before _key changes, as it checks the text that ends here.
        endText();
        _key = _section + "." + name;
        // Looking at English is enough, because endText() lets no text pass without it.
        if (texts[LANGUAGES.front()].contains(_key)) {
            fail(_key + " is here for the second time");
        }
    }

    void addTranslation(const std::string& row) {
        std::istringstream words(row);
        std::string language;
        std::string text;
        words >> language >> std::ws;
        std::getline(words, text);
        if (_key.empty() || text.empty() || std::ranges::find(LANGUAGES, language) == LANGUAGES.end()) {
            fail("here should stand a language and its text");
        }
        if (text.find("  ") != std::string::npos) {
            fail("the game makes one blank of two");
        }
        replaceAll(text, "\\n", "\n");
        keepMarksInLine(text);
        // Has to follow keepMarksInLine(): the blank in "jouer ?" is no plain one by then, so both
        // together count as a last word of 7 characters.
        keepLastWordsTogether(text);
        if (!texts[language].emplace(_key, text).second) {
            fail("a second text in the same language");
        }
        // For an English row this finds the text that was just added.
        const auto english = texts[LANGUAGES.front()].find(_key);
        if (english == texts[LANGUAGES.front()].end()) {
            fail("the English text stands first");
        }
        if (placeholders(text) != placeholders(english->second)) {
            fail("the placeholders differ from the English text");
        }
    }

    void endText() {
        for (const char* language : LANGUAGES) {
            if (!_key.empty() && !texts[language].contains(_key)) {
                fail(_key + " ends above without a text for " + language);
            }
        }
        // Without a key, addTranslation() refuses rows until the next name.
        _key.clear();
    }

    std::string _place; // file and row
    std::string _section;
    std::string _key;
};

} // namespace

Texts readTexts(const std::vector<std::string>& paths) {
    TextReader reader;
    for (const std::string& path : paths) {
        reader.read(path);
    }
    return reader.texts;
}
