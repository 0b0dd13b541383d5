/*
 * Pins down how loosely typed JSON is read as truth, number or text, and which texts the parser
 * refuses. A `JsonView` looks into a parsed tree and answers for absent members too, so callers
 * can go several levels down without checking each.
 */
#include "runtime/JsonView.h"

#include <cmath>
#include <gtest/gtest.h>
#include <limits>
#include <nlohmann/json.hpp>

namespace {

constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();

TEST(JsonView, ReadsLooseDataByOneSetOfRules) {
    // 4294967297 is 2^32 + 1, too large for an int. The id is above 2^53, where a double no longer
    // holds each whole number: `real` gives ...456, while `text` keeps the exact ...457.
    const auto tree = parseJson(R"({"null": null, "true": true, "false": false, "5": 5, "5.0": 5.0, "0": 0,
        "real": -2.75, "large": 4294967297,
        "id": 10204567890123457, "": "", "blank": " ", "text": " 12.5\n", "zero": "0", "words": "12 monkeys",
        "inf": "inf", "signs": "+-1", "list": [], "object": {}})");
    ASSERT_TRUE(tree);
    // `whole` is set only for numbers without a fraction that fit an int, so 5.0 has one and the
    // text "0" has none. Blank text is 0 as a number but true, and so is "0", unlike the number 0.
    const struct {
        const char* key;
        bool truthy;
        double real;
        std::optional<int> whole;
        const char* text;
    } cases[] = {
        {"absent", false, NOT_A_NUMBER, {}, "null"},
        {"null", false, 0, {}, "null"},
        {"true", true, 1, {}, "true"},
        {"false", false, 0, {}, "false"},
        {"5", true, 5, 5, "5"},
        {"5.0", true, 5, 5, "5"},
        {"0", false, 0, 0, "0"},
        {"real", true, -2.75, {}, "-2.75"},
        {"large", true, 4294967297, {}, "4294967297"},
        {"id", true, 1.0204567890123456e16, {}, "10204567890123457"},
        {"", false, 0, {}, ""},
        {"blank", true, 0, {}, " "},
        {"text", true, 12.5, {}, " 12.5\n"},
        {"zero", true, 0, {}, "0"},
        {"words", true, NOT_A_NUMBER, {}, "12 monkeys"},
        {"inf", true, NOT_A_NUMBER, {}, "inf"},
        {"signs", true, NOT_A_NUMBER, {}, "+-1"},
        {"list", true, NOT_A_NUMBER, {}, "[]"},
        {"object", true, NOT_A_NUMBER, {}, "{}"},
    };
    for (const auto& [key, truthy, real, whole, text] : cases) {
        const JsonView value = JsonView(tree)[key];
        EXPECT_EQ(value.present(), std::string(key) != "absent") << key;
        EXPECT_EQ(value.truthy(), truthy) << key;
        EXPECT_EQ(value.isTrue(), std::string(key) == "true") << key;
        // NaN is not equal to itself, so two of them need a check of their own.
        EXPECT_TRUE(value.real() == real || (std::isnan(real) && std::isnan(value.real()))) << key;
        EXPECT_EQ(value.wholeNumber(), whole) << key;
        EXPECT_EQ(value.text(), text) << key;
    }
    // Keeps the lowest 32 bits, 4294967297 - 4294967296 = 1, where `wholeNumber` gives nothing.
    EXPECT_EQ(JsonView(tree)["large"].int32(), 1);
    EXPECT_FALSE(JsonView(tree)["null"]["deeper"]["still"].present());
}

TEST(JsonView, KeepsMembersInTheOrderOfTheFile) {
    const auto tree = parseJson(R"({"z": [3, "a"], "a": 1})");
    std::string order;
    for (const auto& [key, value] : JsonView(tree).members()) {
        order += key;
        for (const JsonView element : value.elements()) {
            order += element.text();
        }
    }
    // Key z, its elements 3 and a, then key a. The 1 has no elements and adds nothing.
    EXPECT_EQ(order, "z3aa");
    EXPECT_EQ(writeJson(*tree), R"({"z":[3,"a"],"a":1})");
}

TEST(JsonView, SaysWhyATextIsNoJson) {
    // Nesting is allowed up to 100 levels; 101 is among the failures below.
    const auto nested = [](int levels) { return std::string(levels, '[') + std::string(levels, ']'); };
    EXPECT_TRUE(parseJson(nested(100)));
    // Brackets inside a string are no nesting, even after an escaped quote.
    EXPECT_TRUE(parseJson("[\"\\\"" + std::string(1000, '[') + "\"]"));
    // In turn: nothing at all, an object left open, a second value, a key without quotes, a byte
    // that is not UTF-8, a number too large for a double, and one level too many.
    for (const std::string& text : {std::string(), std::string("{\"a\": 1"), std::string("{} {}"),
             std::string("{a: 1}"), std::string("\"\xFF\""), std::string("1e999"), nested(101)}) {
        std::string error;
        EXPECT_FALSE(parseJson(text, &error)) << text;
        EXPECT_NE(error, "") << text;
    }
}

} // namespace
