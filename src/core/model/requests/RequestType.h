#pragma once

#include "model/inventory/InventoryItemType.h"

#include <compare>
#include <string>

// What friends can send each other, as the social network and the server call it.
enum class RequestKind { GIFT, ASK, INVITATION, AREA_HELP };
template <>
inline constexpr auto enumNames<RequestKind> = std::to_array<std::string_view>(
    {"inventoryItem", "requestInventoryItem", "inviteFriend", "unlockArea"});

// A kind of request, and which item or area it is about.
struct RequestType {
    RequestKind kind;
    std::string key;

    static RequestType gift(InventoryItemType item) { return {RequestKind::GIFT, std::string(toString(item))}; }
    static RequestType ask(InventoryItemType item) { return {RequestKind::ASK, std::string(toString(item))}; }
    static RequestType invitation() { return {RequestKind::INVITATION, "1"}; }
    static RequestType areaHelp(int firstLevelIndex) { // the global one
        return {RequestKind::AREA_HELP, std::to_string(firstLevelIndex + 1)};
    }

    // None, and an error in the log, for what this version of the game doesn't know.
    static std::optional<RequestType> find(const std::string& kind, const std::string& key);

    std::string name() const { return std::string(toString(kind)) + "_" + key; }
    std::optional<InventoryItemType> item() const; // none for invitations and areas

    // What the receiver sends back, if anything.
    std::optional<RequestType> answer() const;

    // What the receiver reads, with the names of who has sent it.
    std::string message(std::string_view names) const;

    auto operator<=>(const RequestType&) const = default;
};
