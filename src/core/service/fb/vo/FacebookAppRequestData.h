#pragma once

#include "util/enumNames.h"

#include <optional>
#include <string>
#include <vector>

enum class FacebookAppRequestActionType { SEND, ASK_FOR, TURN };
template <>
inline constexpr auto enumNames<FacebookAppRequestActionType> = std::to_array<std::string_view>(
    {"send", "askfor", "turn"});

// What one player tells another by the social network.
struct FacebookAppRequestData {
    // Something that the network knows of this game, and what happens to it.
    struct Action {
        FacebookAppRequestActionType type;
        std::string objectId;
    };

    std::string message;
    // By these the receiving game knows what it is about.
    std::string type;
    std::string key;
    // Only when it is sent.
    std::string title = {};
    std::optional<Action> action = {};
    std::vector<std::string> filters = {}; // who can be chosen: "app_non_users"
};

struct ReceivedFacebookAppRequest {
    std::string id;
    std::string uid; // who has sent it; empty when the network doesn't tell
    std::string name;
    FacebookAppRequestData requestData;
    std::optional<double> createdTime = {}; // milliseconds
};

// That it has reached one person. All whom a dialog reached share the id.
struct SentFacebookAppRequestVO {
    std::string id;
    std::string uid;
};
