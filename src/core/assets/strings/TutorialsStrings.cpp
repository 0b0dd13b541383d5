/*
 * Makes nodes and texts on demand, so that a key no member declares still gets a place in the
 * tree.
 */
#include "assets/strings/TutorialsStrings.h"

StringsNode* DynamicStrings::node(std::string_view name) {
    if (StringsNode* known = StringsNode::node(name)) {
        return known;
    }
    auto& [key, node] = *_ownNodes.emplace(name, nullptr).first;
    // The map's key is passed on and not name, because the parent keeps only a view of it, and
    // keys of a map stay where they are.
    node = std::make_unique<DynamicStrings>(*this, key);
    return node.get();
}

LocalizedText* DynamicStrings::text(std::string_view name) {
    if (LocalizedText* known = StringsNode::text(name)) {
        return known;
    }
    auto& [key, text] = *_ownTexts.emplace(name, nullptr).first;
    text = std::make_unique<LocalizedText>(*this, key);
    return text.get();
}

std::string TutorialsStrings::stepText(std::string_view tutorial, std::string_view step, std::string_view name) {
    // No null can come back here, as unknown names are made on the spot.
    const std::string& text = *node(tutorial)->node(step)->text(name);
    return text.empty() ? std::string(NO_TRANSLATION) : text;
}
