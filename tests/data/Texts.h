/*
 * Gives tests the packaged texts, one object per language, read from
 * messages/messages-<language>.json. inEveryLanguage finds the languages by the files in that
 * folder, so a new file is tested without being listed anywhere.
 */
#pragma once

#include "data/packagedFile.h"

#include <algorithm>
#include <filesystem>
#include <gtest/gtest.h>

// All texts of one language.
class Texts {
public:
    explicit Texts(const std::string& language)
        : language(language), _file(packagedFile("messages/messages-" + language + ".json")) {}

    const std::string language;

    std::vector<std::string> keys() const {
        std::vector<std::string> keys;
        for (const auto& [key, text] : JsonView(_file).members()) {
            keys.push_back(key);
        }
        return keys;
    }

    std::string operator[](const std::string& key) const {
        const JsonView text = JsonView(_file)[key];
        // The failure is recorded and the call goes on, so a test can use a bare lookup as its
        // check.
        EXPECT_TRUE(text.truthy()) << "no text for " << key;
        return text.text();
    }

private:
    JsonTree _file;
};

inline std::vector<std::string> packagedLanguages() {
    std::vector<std::string> languages;
    for (const auto& file : std::filesystem::directory_iterator(ASSETS_DIR "/messages")) {
        // Takes "en" from "messages-en.json"; other files in this folder would be misread as
        // languages.
        languages.push_back(file.path().stem().string().substr(std::string("messages-").size()));
    }
    // A directory is listed in no fixed order; sorting keeps that of the tests steady.
    std::ranges::sort(languages);
    return languages;
}

template <class Check>
void inEveryLanguage(Check check) {
    for (const std::string& language : packagedLanguages()) {
        SCOPED_TRACE(language);
        check(Texts(language));
    }
}
