#include "data/packagedFile.h"

#include "runtime/Text.h"

#include <gtest/gtest.h>
#include <regex>
#include <set>
#include <sstream>

namespace {

// All texts of one language.
class Texts {
public:
    explicit Texts(const std::string& language) : _file(packagedFile("messages/messages-" + language + ".json")) {}

    std::vector<std::string> keys() const {
        std::vector<std::string> keys;
        for (const auto& [key, text] : JsonView(_file).members()) {
            keys.push_back(key);
        }
        return keys;
    }

    std::string operator[](const std::string& key) const {
        const JsonView text = JsonView(_file)[key];
        EXPECT_TRUE(text.truthy()) << "no text for " << key;
        return text.text();
    }

private:
    JsonTree _file;
};

// What the game fills in, such as "[AMOUNT]".
std::multiset<std::string> placeholders(const std::string& text) {
    static const std::regex PLACEHOLDER("\\[[A-Z_]+\\]");
    return {std::sregex_token_iterator(text.begin(), text.end(), PLACEHOLDER), {}};
}

template <class Check>
void inEveryLanguage(Check check) {
    for (const std::string language : {"de", "en", "es", "fr", "it", "pt", "tr"}) {
        SCOPED_TRACE(language);
        check(Texts(language));
    }
}

} // namespace

TEST(Texts, AreCompleteAndKeepTheirPlaceholders) {
    const Texts english("en");
    inEveryLanguage([&](const Texts& texts) {
        EXPECT_EQ(texts.keys(), english.keys());
        for (const std::string& key : english.keys()) {
            EXPECT_EQ(placeholders(texts[key]), placeholders(english[key])) << key;
        }
    });
}

TEST(Texts, GiveEveryTutorialItsWords) {
    const JsonTree file = packagedFile("common/files/tutorials.json");
    inEveryLanguage([&](const Texts& texts) {
        for (const auto& [name, tutorial] : JsonView(file)["tutorials"].members()) {
            int number = 0;
            for (const JsonView step : tutorial["steps"].elements()) {
                const std::string key = "common.tutorials." + name + ".step_" + std::to_string(++number);
                const bool isPopup = step["type"].text() == "popup";
                if (isPopup) {
                    texts[key + ".title"];
                }
                if (isPopup || step["character"].present()) {
                    texts[key + ".text"];
                }
            }
        }
    });
}

TEST(Texts, TellTheUnitsOfACountdownApartByTheirFirstLetters) {
    inEveryLanguage([](const Texts& texts) {
        std::set<char32_t> letters;
        for (const std::string unit : {"Day", "Hour", "Min", "Sec"}) {
            letters.insert(decodeUtf8(texts["common.time" + unit]).front());
        }
        EXPECT_EQ(letters.size(), 4);
    });
}

TEST(Texts, CountMovesAndSecondsInTwoWordsSinceTheSecondIsAlsoShownAlone) {
    inEveryLanguage([](const Texts& texts) {
        for (const std::string kind : {"moves", "time"}) {
            std::istringstream words(texts["common.constraints." + kind + "Description"]);
            std::string amount;
            std::string unit;
            EXPECT_TRUE(words >> amount >> unit && words.eof() && amount == "[AMOUNT]") << kind;
        }
    });
}

TEST(Texts, LabelTheTwoButtonsOfADialogDifferently) {
    inEveryLanguage([](const Texts& texts) {
        EXPECT_NE(texts["common.buttons.yesLabel"], texts["common.buttons.noLabel"]);
        EXPECT_NE(texts["common.buttons.returnLabel"], texts["common.buttons.quitLabel"]);
        EXPECT_NE(texts["common.popups.disconnectPopup.yesButtonText"],
            texts["common.popups.disconnectPopup.noButtonText"]);
        EXPECT_NE(texts["common.localNotifications.versionsUpdateAvailableApplyLabel"],
            texts["common.localNotifications.versionsUpdateAvailableCancelLabel"]);
    });
}
