/*
 * Holds the texts shown during a game and its inventory errors as a branch of the strings tree,
 * where each member registers itself under its own name.
 */
#pragma once

#include "assets/strings/StringsNode.h"

struct GameHudStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(score);
    TEXT(energyFull);
    TEXT(comingSoon);
};

struct GameErrorsStrings : StringsNode {
    using StringsNode::StringsNode;

    TEXT(inventoryItemConsumeFailedMessage);
    TEXT(inventoryItemPurchaseFailedMessage);

    /* The item's name replaces the first "[INVENTORY_ITEM_NAME]"; the member read directly still
       shows the brackets. */
    std::string getInventoryItemConsumeFailedMessage(std::string_view item) const {
        return inventoryItemConsumeFailedMessage.filled({{"[INVENTORY_ITEM_NAME]", item}});
    }
    std::string getInventoryItemPurchaseFailedMessage(std::string_view item) const {
        return inventoryItemPurchaseFailedMessage.filled({{"[INVENTORY_ITEM_NAME]", item}});
    }
};

struct GameStrings : StringsNode {
    using StringsNode::StringsNode;

    NODE(GameHudStrings, gameHud);
    NODE(GameErrorsStrings, errors);
};
