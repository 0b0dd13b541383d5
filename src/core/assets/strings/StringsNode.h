#pragma once

#include "assets/strings/LocalizedText.h"

#include <utility>
#include <vector>

// A node of the tree of texts. Its members are texts and further nodes, and the language files address them by
// the same names: "common.buttons.okLabel". A member is one line:
//
//     struct ButtonsStrings : StringsNode {
//         using StringsNode::StringsNode;
//         TEXT(okLabel);
//     };
class StringsNode {
public:
    StringsNode() = default;
    StringsNode(StringsNode& parent, std::string_view name) { parent._nodes.emplace_back(name, this); }
    virtual ~StringsNode() = default;
    StringsNode(const StringsNode&) = delete;
    StringsNode& operator=(const StringsNode&) = delete;

    // None when there is no such member.
    virtual StringsNode* node(std::string_view name);
    virtual LocalizedText* text(std::string_view name);

    // All texts below, with their keys.
    std::vector<std::pair<std::string, const LocalizedText*>> texts() const;

private:
    friend class LocalizedText;

    void addText(std::string_view name, LocalizedText& text) { _texts.emplace_back(name, &text); }

    std::vector<std::pair<std::string_view, StringsNode*>> _nodes;
    std::vector<std::pair<std::string_view, LocalizedText*>> _texts;
};

#define TEXT(name)                                                                                                   \
    LocalizedText name { *this, #name }
#define NODE(Strings, name)                                                                                          \
    Strings name { *this, #name }
