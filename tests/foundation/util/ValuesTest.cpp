/*
 * Checks small value helpers: version order, class names, hashes, tokens and the patching of JSON.
 * The hashes are compared with fixed numbers, so a changed algorithm shows up even if it agrees
 * with itself.
 */
#include "runtime/Random.h"
#include "support/RecordedLog.h"
#include "util/Tokens.h"
#include "util/Version.h"
#include "util/getClassName.h"
#include "util/hashes.h"
#include "util/patchRawObject.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

TEST(Version, ComparesPartByPart) {
    RecordedLog log;
    const std::string_view ascending[] = {"", "1", "1.0", "1.0.5", "1.9", "1.10", "1.a", "1.b", "2", "10"};
    // The list is sorted, so the order of two indexes is the order expected of their versions.
    // Numbers compare as numbers (1.9 before 1.10), a missing part comes before 0, and letters
    // come after numbers.
    for (std::size_t i = 0; i < std::size(ascending); ++i) {
        for (std::size_t j = 0; j < std::size(ascending); ++j) {
            EXPECT_EQ(Version(ascending[i]) <=> Version(ascending[j]), i <=> j) << ascending[i] << ascending[j];
        }
    }
    EXPECT_EQ(Version("1.2a"), Version("1.2b"));
    EXPECT_EQ(Version("1. 2.x").toString(), "1. 2.x");
}

TEST(Version, IsInvalidWithoutParts) {
    RecordedLog log;
    for (const auto text : {" ", "1..2", "1.2.", "."}) {
        EXPECT_EQ(Version(text).toString(), "[INVALID]") << text;
    }
    EXPECT_EQ(log.count("ERROR [INVALID] Version string is required!"), 1u);
    EXPECT_EQ(log.count("ERROR [INVALID] Can't parse version number!"), 3u);
}

template <class... Types>
struct Box {};

TEST(ClassName, HasNoScopes) {
    EXPECT_EQ(getClassName(Box<>()), "Box<>");
    EXPECT_EQ(getClassName(Box<std::string>()), "Box<string>");
    // The inner parentheses keep the macro from splitting its argument at the comma of the
    // template.
    EXPECT_EQ((getClassName(Box<Box<Version>, std::weak_ordering>())), "Box<Box<Version>, weak_ordering>");
}

TEST(Hashes, AreThoseThatTheBackendKnows) {
    EXPECT_EQ(getCRC32("123456789"), 3421780262u);
    EXPECT_EQ(getCRC32("null"), 634125391u);
    EXPECT_EQ(getCRC32(""), 0u);

    EXPECT_EQ(getHashCode(""), 0u);
    // Each character is added to 31 times the sum so far: (97 * 31 + 98) * 31 + 99 = 96354.
    EXPECT_EQ(getHashCode("abc"), 96354u);
    const std::string text(300, 'x');
    // A text of 300 is cut to 255 before hashing, while one of 256 still counts in full.
    EXPECT_EQ(getHashCode(text), getHashCode(text.substr(0, 255)));
    EXPECT_NE(getHashCode(text.substr(0, 256)), getHashCode(text.substr(0, 255)));
    const std::string start(254, 'x');
    // A cut at 255 would split the first emoji, so it is dropped whole and 254 characters remain.
    EXPECT_EQ(getHashCode(start + "😀😀"), getHashCode(start)) << "no half of a character";
}

TEST(Tokens, CountOnAndWrap) {
    setSingle<IRandom>(std::make_unique<SeededRandom>(1));
    const std::string application = Tokens::applicationToken();
    EXPECT_EQ(Tokens::applicationToken(), application);
    EXPECT_NE(application.find("-1049681-"), std::string::npos);
    const std::string next = Tokens::ruIdToken();
    EXPECT_NE(next.find("-1049682-"), std::string::npos);
    EXPECT_EQ(next.substr(next.rfind('-')), application.substr(application.rfind('-')));
}

TEST(PatchRawObject, OverlaysObjectsAndReplacesTheRest) {
    const struct {
        Json source, destination, patched;
    } cases[] = {
        {{{"a", {{"b", 1}}}, {"c", {1}}}, {{"a", {{"d", 2}}}, {"c", {5, 6}}},
            {{"a", {{"d", 2}, {"b", 1}}}, {"c", {1}}}},
        {{{"a", {{"b", 1}}}}, {{"a", "text"}}, {{"a", {{"b", 1}}}}},
        {{{"a", {{"b", 1}}}}, {{"a", nullptr}}, {{"a", {{"b", 1}}}}},
        {{{"a", nullptr}}, {{"a", {{"b", 1}}}}, {{"a", nullptr}}},
    };
    for (const auto& [source, destination, patched] : cases) {
        // A copy, because patchRawObject changes its second argument in place. Objects merge key
        // by key, while an array or null from the source replaces what was there: [5, 6] becomes
        // [1].
        Json result = destination;
        patchRawObject(source, result);
        EXPECT_EQ(result, patched) << source << " over " << destination;
    }
}

} // namespace
