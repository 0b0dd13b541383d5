/*
 * Translates between request types and the texts that networks and server use, and derives the
 * answer and the message from a type. What find returns for gifts and asks has a known item as its
 * key, and the methods that dereference item() depend on that.
 */
#include "model/requests/RequestType.h"

#include "assets/Assets.h"
#include "model/inventory/itemTexts.h"
#include "runtime/Numbers.h"
#include "util/ErrorFactory.h"

std::optional<RequestType> RequestType::find(const std::string& kind, const std::string& key) {
    const auto known = enumByName<RequestKind>(kind);
    const auto item = enumByName<InventoryItemType>(key);
    // The received key is ignored, so all invitations compare as equal.
    if (known == RequestKind::INVITATION) {
        return invitation();
    }
    if (known == RequestKind::AREA_HELP) {
        // Keys count levels from 1 and areaHelp takes an index: "21" becomes 20 and is written as
        // "21" again. Text that gives no number of at least 1 ends in the error below.
        if (const int levelNumber = toInt32(parseNumber(key)); levelNumber >= 1) {
            return areaHelp(levelNumber - 1);
        }
    } else if (known && item) {
        return RequestType{*known, key};
    }
    ErrorFactory::reportError("RequestType", "Can't resolve request type", kind, "or unknown request key", key);
    return {};
}

std::optional<InventoryItemType> RequestType::item() const { return enumByName<InventoryItemType>(key); }

std::optional<RequestType> RequestType::answer() const {
    // An ask is answered with the item it names, and a gift of energy with the same gift in
    // return.
    const bool isAnswered = kind == RequestKind::ASK || *this == gift(InventoryItemType::ENERGY);
    return isAnswered ? std::optional(gift(*item())) : std::nullopt;
}

std::string RequestType::message(std::string_view names) const {
    const RequestsStrings& texts = Assets::strings().common.requests;
    switch (kind) {
    case RequestKind::GIFT:
        return texts.getSendInventoryItemMessage(names, typeNameWithArticle(*item()));
    case RequestKind::ASK:
        return texts.getAskForInventoryItemMessage(names, typeNameWithArticle(*item()));
    case RequestKind::INVITATION:
        return texts.getInviteMessage(names);
    case RequestKind::AREA_HELP:
        break;
    }
    return texts.getAskForAreaUnlockMessage(names);
}
