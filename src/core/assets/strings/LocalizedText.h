#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

class StringsNode;

// What a text reads until the player's language has one.
inline constexpr std::string_view NO_TRANSLATION = "{no translation}";

// One text of the game in the player's language. Some have placeholders in brackets, such as "[AMOUNT]".
class LocalizedText {
public:
    struct Value {
        Value(std::string_view placeholder, std::string_view text) : placeholder(placeholder), text(text) {}
        Value(std::string_view placeholder, std::uint32_t number)
            : placeholder(placeholder), text(std::to_string(number)) {}

        std::string_view placeholder;
        std::string text;
    };

    LocalizedText(StringsNode& node, std::string_view name, std::string_view text = NO_TRANSLATION);
    LocalizedText(const LocalizedText&) = delete;
    LocalizedText& operator=(const LocalizedText&) = delete;

    operator const std::string&() const { return _text; }

    // With the first of each placeholder replaced, in the order given.
    std::string filled(std::initializer_list<Value> values) const;

    void set(std::string text) { _text = std::move(text); }

private:
    std::string _text;
};
