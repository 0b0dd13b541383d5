#include "data/Texts.h"
#include "display/Bitmap.h"
#include "display/BitmapFont.h"
#include "display/TextLayout.h"
#include "display/Texture.h"
#include "runtime/Text.h"

#include <algorithm>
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
    {".*(itle.*|Out|InventoryItem|areas.*name|levelName|inventoryItems.*Name)", 653, 84, 30, false},
    // buttons, on which a line stays whole: large ones, those with a picture, small ones
    {".*(Label|[bB]utton|ButtonText)", 370, 135, 25, false},
    {".*buttons\\.(use|buy|playOn|unlockNow).*", 289, 135, 25, false},
    {".*buttons\\.(yes|no|ok|return|accept|livesFull|help|send|copied|report|thank|askFriends).*", 280, 105, 22,
        false},
    {".*(OkButton|questGo|yesButton|noButton).*", 280, 105, 25, false},
    {".*buttons\\.(quit|refill).*", 213, 105, 25, false},
    {".*buttons\\.askLabel", 180, 63, 30, false},
    {".*storePopup\\..*Tab", 341, 110, 40, false},
    // tags, and words beside pictures
    {".*(PopularBadge|ValueBadge|bestValue)", 168, 100, 26},
    {".*facebookConnectedReward", 304, 118, 28},
    {".*(startPopupLevelTag|itemFree)", 210, 60, 19, false},
    {".*UnlockedInDescription", 264, 62, 24, false},
    {".*newQuestBadge", 180, 60, 22, false},
    {"common\\.free", 126, 100, 22, false},
    {".*energyFull", 145, 78, 30, false},
    {".*EffectHint", 300, 200, 30, false},
    // single lines
    {".*(ScoreTitle|FailPopupDescription|constraints.*Description.*|ExtenderUse)", 600, 100, 40, false},
    {".*(continueText|loading|comingSoon|dailyBonus.*description|unlockedQuest.*|selectAll)", 486, 64, 25, false},
    // goals in a list and on the banner
    {".*goals.*", 736, 150, 30, false},
    {".*goals.*Banner", 552, 100, 30},
    // the rabbit's speech bubble, and what popups say
    {".*tutorials.*text", 560, 350, 34},
    {".*popups.*([dD]escription.*|Message|[tT]ext)|.*noStorageMessage", 650, 360, 30},
    {".*(PopupDescription|friendsPermissionDescription|connectToPlayWithFriends)", 750, 200, 28},
    {".*inventoryItems.*Description", 520, 260, 37},
    {".*questsPopup.*TypeDescription.*", 600, 140, 32},
    {".*(noFriendsToShow|allAskedMessage|allGotGiftMessage|allInvitedMessage)", 796, 170, 35},
    {".*requests.*", 500, 108, 23},
    {".*lockedText", 300, 300, 24},
};

// These have room: what the system shows, parts of other texts, and what stands nowhere yet.
const char* const ROOMY = ".*(localNotifications|testWorld|rrors|secondStart|noStorageTitle|fatalErrorFeedback).*"
                          "|common\\.(time(Day|Hour|Min|Sec)s?|andUnion|otherFriend.*|coins.*|unknown|leaderboard.*)"
                          "|.*(WithArticle|movesName|timeName|score|itemCheaper)";

std::shared_ptr<BitmapFont> loadFont(const std::string& name) {
    const auto page = Bitmap::decode(packagedBytes("fonts/768/" + name + ".png"));
    return std::make_shared<BitmapFont>(
        std::make_shared<Texture>(page.value(), 0.5), packagedBytes("fonts/768/" + name + ".fnt"));
}

// The text as a player may read it, in capitals where it is a title.
std::u32string sample(const Texts& texts, const std::string& key) {
    static const std::regex ITEM("\\[\\w*ITEM_NAME\\]");
    static const std::regex FRIENDS("\\[USER_NAMES\\]");
    static const std::regex FRIEND("\\[USER_NAME\\]");
    static const std::regex NUMBER("\\[[A-Z]+\\]");
    static const std::regex TITLES("[tT]itle|Out$|areas|(For|send)InventoryItem$");
    std::string text =
        std::regex_replace(texts[key], ITEM, texts["common.inventoryItems.autoSolveBoosterNameWithArticle"]);
    text = std::regex_replace(
        text, FRIENDS, "[USER_NAME] " + texts["common.andUnion"] + " " + texts["common.otherFriendsMulti"]);
    text = std::regex_replace(text, FRIEND, "Alexandra");
    text = std::regex_replace(text, NUMBER, "132");
    return decodeUtf8(std::regex_search(key, TITLES) ? upperCase(text, texts.language) : text);
}

TEST(TextRoom, IsKnownForEveryText) {
    std::vector<std::regex> places{std::regex(ROOMY)};
    for (const Room& room : ROOMS) {
        places.emplace_back(room.keys);
    }
    for (const std::string& key : Texts("en").keys()) {
        const bool known =
            std::ranges::any_of(places, [&](const std::regex& keys) { return std::regex_match(key, keys); });
        EXPECT_TRUE(known) << key << " needs a line in ROOMS, for the place where it is shown";
    }
}

TEST(TextRoom, IsEnoughForEveryTextInLettersThatCanBeRead) {
    const auto font = loadFont("GameFont_50");
    const std::regex roomy(ROOMY);
    inEveryLanguage([&](const Texts& texts) {
        for (const Room& room : ROOMS) {
            const std::regex keys(room.keys);
            for (const std::string& key : texts.keys()) {
                if (std::regex_match(key, keys) && !std::regex_match(key, roomy)) {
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
