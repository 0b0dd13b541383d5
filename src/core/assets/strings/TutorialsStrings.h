#pragma once

#include "assets/strings/StringsNode.h"

#include <map>
#include <memory>

// A node whose members are whatever the language files name.
class DynamicStrings : public StringsNode {
public:
    using StringsNode::StringsNode;

    // Made when they are asked for the first time.
    StringsNode* node(std::string_view name) override;
    LocalizedText* text(std::string_view name) override;

private:
    std::map<std::string, std::unique_ptr<DynamicStrings>> _ownNodes;
    std::map<std::string, std::unique_ptr<LocalizedText>> _ownTexts;
};

// What the tutorials say. Their steps are named by the packaged tutorials, not here.
struct TutorialsStrings : DynamicStrings {
    using DynamicStrings::DynamicStrings;

    // The "title" or "text" of a step.
    std::string stepText(std::string_view tutorial, std::string_view step, std::string_view name);

    TEXT(continueText);
    TEXT(popupAwesomeButtonText);
};
