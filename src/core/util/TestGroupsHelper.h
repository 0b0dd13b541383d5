#pragma once

#include <optional>
#include <string>

struct FirstLaunch;

// Gives some installations other settings and contents: testGroups.json says which groups there are and whom they
// take.
class TestGroupsHelper {
public:
    // The first group whose conditions hold, or none.
    static std::optional<std::string> getTestGroupName(const FirstLaunch& firstLaunch);

    // For developers: from the next start on this group holds, whatever its conditions. None ends that.
    static void lockTestGroup(const std::optional<std::string>& groupName);
};
