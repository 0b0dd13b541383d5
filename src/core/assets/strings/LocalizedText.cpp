/*
 * Enters a text into its node under its name, and fills placeholders in a copy so that the
 * translation stays reusable.
 */
#include "assets/strings/LocalizedText.h"

#include "assets/strings/StringsNode.h"
#include "util/replaceFirst.h"

LocalizedText::LocalizedText(StringsNode& node, std::string_view name, std::string_view text) : _text(text) {
    node.addText(name, *this);
}

std::string LocalizedText::filled(std::initializer_list<Value> values) const {
    std::string text = _text;
    for (const Value& value : values) {
        replaceFirst(text, value.placeholder, value.text);
    }
    return text;
}
