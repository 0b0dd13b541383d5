/*
 * Compares the languages with each other and with the places that use their texts. English is the
 * standard for keys and placeholders, the tutorials' steps tell which words they need, and the
 * remaining tests look at texts that must be told apart or split into words. Many checks are plain
 * lookups, which fail through Texts when an entry is missing.
 */
#include "data/Texts.h"
#include "util/TimeUtil.h"

#include <regex>
#include <set>
#include <sstream>

namespace {

// What the game fills in, such as "[AMOUNT]".
std::multiset<std::string> placeholders(const std::string& text) {
    static const std::regex PLACEHOLDER("\\[[A-Z_]+\\]");
    // A multiset ignores the order, which may differ between languages, but keeps the number: a
    // translation that uses "[AMOUNT]" once where English has it twice fails.
    return {std::sregex_token_iterator(text.begin(), text.end(), PLACEHOLDER), {}};
}

TEST(Texts, AreCompleteAndKeepTheirPlaceholders) {
    const Texts english("en");
    inEveryLanguage([&](const Texts& texts) {
        // Lists are compared, so the keys must also come in the same order.
        EXPECT_EQ(texts.keys(), english.keys());
        for (const std::string& key : english.keys()) {
            EXPECT_EQ(placeholders(texts[key]), placeholders(english[key])) << key;
        }
    });
}

TEST(Texts, GiveEveryTutorialItsWords) {
    const JsonTree file = packagedFile("common/files/tutorials.json");
    const auto isPopup = [](JsonView step) { return step["type"].text() == "popup"; };
    const auto speaks = [&](JsonView step) { return isPopup(step) || step["character"].present(); };
    inEveryLanguage([&](const Texts& texts) {
        for (const auto& [name, tutorial] : JsonView(file)["tutorials"].members()) {
            const auto steps = tutorial["steps"].elements();
            const bool severalSpeak = std::ranges::count_if(steps, speaks) > 1;
            int number = 0;
            for (const JsonView step : steps) {
                // The number counts silent steps too. If the second of three steps is the first to
                // speak, its key ends in "step_2", and a step put before it would shift that to
                // "step_3". Hence names are demanded as soon as more than one step speaks.
                const std::string counted = "step_" + std::to_string(++number);
                const bool named = step["name"].present();
                const std::string key = "common.tutorials." + name + "." + (named ? step["name"].text() : counted);
                if (isPopup(step)) {
                    texts[key + ".title"];
                }
                if (speaks(step)) {
                    texts[key + ".text"];
                    EXPECT_TRUE(named || !severalSpeak) << key << " would say the words of a step put before it";
                }
            }
        }
    });
}

TEST(Texts, TellTheUnitsOfAShortCountdownApartAndFromItsDigits) {
    // That is 90061 seconds, one day, hour, minute and second. As the digit is the same in all
    // four parts, they can differ only by their units.
    constexpr double ONE_OF_EACH = 86400 + 3600 + 60 + 1;
    inEveryLanguage([](const Texts& texts) {
        // The labels are static state of TimeUtil, so they must be set for the language before the
        // countdown is split up.
        TimeUtil::setLocalizedTimeLabels(texts["common.timeDay"], texts["common.timeHour"], texts["common.timeMin"],
            texts["common.timeSec"], "", "");
        const auto units = TimeUtil::secondsToComponentsArray(ONE_OF_EACH, {.shortForm = true, .limit = 4});
        // Equal parts fall together in the set: if minutes and months of a language shared one
        // label, that would not show, but a label shared by hours and seconds leaves 3.
        EXPECT_EQ(std::set(units.begin(), units.end()).size(), 4);
        for (const std::string& unit : units) {
            // These letters are easily taken for the digits 0, 5 and 1 when they stand beside a
            // number.
            EXPECT_EQ(unit.find_first_of("oOSIl"), std::string::npos) << unit;
        }
    });
}

TEST(Texts, CountMovesAndSecondsInTwoWordsSinceTheSecondIsAlsoShownAlone) {
    inEveryLanguage([](const Texts& texts) {
        for (const std::string kind : {"moves", "time"}) {
            std::istringstream words(texts["common.constraints." + kind + "Description"]);
            std::string amount;
            std::string unit;
            // Reading the second word reaches the end of the text only if nothing follows it.
            // "[AMOUNT] seconds" passes, while a third word or a space at the end leaves eof
            // unset.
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
