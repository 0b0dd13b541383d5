#include "data/Texts.h"
#include "runtime/Text.h"

#include <regex>
#include <set>
#include <sstream>

namespace {

// What the game fills in, such as "[AMOUNT]".
std::multiset<std::string> placeholders(const std::string& text) {
    static const std::regex PLACEHOLDER("\\[[A-Z_]+\\]");
    return {std::sregex_token_iterator(text.begin(), text.end(), PLACEHOLDER), {}};
}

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

} // namespace
