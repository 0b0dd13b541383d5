/*
 * Looks up members by name, and flattens the tree below a node into one list of texts with dotted
 * keys.
 */
#include "assets/strings/StringsNode.h"

#include <algorithm>

namespace {

// Takes the first of equal names and gives null when there is none.
template <class Member>
Member* find(const std::vector<std::pair<std::string_view, Member*>>& members, std::string_view name) {
    const auto found = std::ranges::find_if(members, [name](const auto& member) { return member.first == name; });
    return found == members.end() ? nullptr : found->second;
}

} // namespace

StringsNode* StringsNode::node(std::string_view name) { return find(_nodes, name); }

LocalizedText* StringsNode::text(std::string_view name) { return find(_texts, name); }

std::vector<std::pair<std::string, const LocalizedText*>> StringsNode::texts() const {
    std::vector<std::pair<std::string, const LocalizedText*>> all;
    for (const auto& [name, text] : _texts) {
        all.emplace_back(name, text);
    }
    for (const auto& [name, node] : _nodes) {
        // The child's keys are relative to it: "okLabel" from "buttons" becomes "buttons.okLabel"
        // here, and a parent puts its own member name before that.
        for (const auto& [key, text] : node->texts()) {
            all.emplace_back(std::string(name) + "." + key, text);
        }
    }
    return all;
}
