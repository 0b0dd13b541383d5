#pragma once

#include <memory>
#include <string>
#include <vector>

// Somebody on the social network. Every reading makes new ones, which share nothing with the old ones but the id. What
// the network doesn't tell is empty.
struct FacebookUserProfile {
    std::string userId;
    std::string firstName;
    std::string lastName = {};
    std::string name = {};
    std::string pictureUrl = {}; // none for who has no picture of his own
};

// Views may hold on to a profile for as long as they like: it never changes.
using FacebookUserProfilePtr = std::shared_ptr<const FacebookUserProfile>;
using FacebookUserProfiles = std::vector<FacebookUserProfilePtr>;
