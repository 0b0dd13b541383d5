#pragma once

#include "assets/strings/StringsNode.h"

// What the dialogs say that stand in for a shop and a social network.
struct TestWorldStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(purchaseTitle);
    TEXT(purchaseText);
    TEXT(accountTitle);
    TEXT(accountText);
    TEXT(permissionText);
    TEXT(notNowLabel);
    TEXT(requestTitle);
    TEXT(invitationTitle);
    TEXT(messageText);
    TEXT(morePeople);

    std::string getMorePeople(std::uint32_t people) const { return morePeople.filled({{"[COUNT]", people}}); }
};
