#include "data/Texts.h"
#include "display/Bitmap.h"
#include "display/BitmapFont.h"
#include "display/TextLayout.h"
#include "display/Texture.h"
#include "runtime/Text.h"

#include <regex>

namespace {

// Where texts are shown. They shrink until they fit, but below this size the letters strain the eye.
struct Room {
    const char* keys;
    double width;
    double height;
    double smallestSize;
    bool wordWrap = true;
};

const Room ROOMS[] = {
    // titles of popups, in capitals
    {".*(AlertTitle|PopupTitle|Out|popups.*itle|tutorials.*title)|.*(areas|levelName).*", 455, 110, 28},
    // buttons, on which a line stays whole: large ones, small ones, and the one under a friend's picture
    {".*buttons.*", 340, 135, 25, false},
    {".*buttons\\.(yes|no|ok|quit|return|refill|accept|help|send|copied|report|thank|askFriends).*", 250, 105, 20,
        false},
    {".*buttons.askLabel", 90, 40, 17, false},
    // goals in a list and on the banner
    {".*goals.*", 620, 140, 30},
    {".*goals.*Banner", 500, 100, 30},
    // the rabbit's speech bubble, and what popups say
    {".*tutorials.*text", 560, 350, 34},
    {".*popups.*([dD]escription.*|Message|text)", 650, 360, 30},
    {".*questsPopup.*TypeDescription.*", 560, 150, 30},
    {".*requests.*", 560, 130, 26},
    {".*lockedText", 300, 300, 24},
    {".*(PopularBadge|ValueBadge|bestValue)", 172, 120, 26},
};

std::shared_ptr<BitmapFont> loadFont(const std::string& name) {
    const auto page = Bitmap::decode(packagedBytes("fonts/768/" + name + ".png"));
    return std::make_shared<BitmapFont>(
        std::make_shared<Texture>(page.value(), 0.5), packagedBytes("fonts/768/" + name + ".fnt"));
}

// The text as a player may read it, in capitals where it is a title.
std::u32string sample(const Texts& texts, const std::string& key) {
    static const std::regex ITEM("\\[\\w*ITEM_NAME\\]");
    static const std::regex FRIENDS("\\[USER_NAMES?\\]");
    static const std::regex NUMBER("\\[[A-Z]+\\]");
    static const std::regex TITLES("[tT]itle|Out$|areas");
    std::string text =
        std::regex_replace(texts[key], ITEM, texts["common.inventoryItems.autoSolveBoosterNameWithArticle"]);
    text = std::regex_replace(text, FRIENDS, "Alexandra");
    text = std::regex_replace(text, NUMBER, "132");
    return decodeUtf8(std::regex_search(key, TITLES) ? upperCase(text, texts.language) : text);
}

TEST(TextRoom, IsEnoughForEveryTextInLettersThatCanBeRead) {
    const auto font = loadFont("GameFont_50");
    inEveryLanguage([&](const Texts& texts) {
        for (const Room& room : ROOMS) {
            const std::regex keys(room.keys);
            for (const std::string& key : texts.keys()) {
                if (std::regex_match(key, keys)) {
                    const std::u32string text = sample(texts, key);
                    const TextLayout layout(text, *font, room.smallestSize, room.width, room.wordWrap);
                    EXPECT_TRUE(layout.fits() && layout.height() <= room.height) << key << ": " << encodeUtf8(text);
                }
            }
        }
    });
}

// One character that a font lacks turns the whole text into the plain system font.
TEST(TextRoom, HasACharacterForEveryLetter) {
    for (const std::string name : {"GameFont_20", "GameFont_50", "GameFont_Bordered_50"}) {
        const auto font = loadFont(name);
        inEveryLanguage([&](const Texts& texts) {
            for (const std::string& key : texts.keys()) {
                for (const char32_t character : decodeUtf8(texts[key] + upperCase(texts[key], texts.language))) {
                    EXPECT_TRUE(character == '\n' || font->hasGlyph(character)) << name << ", " << key;
                }
            }
        });
    }
}

} // namespace
