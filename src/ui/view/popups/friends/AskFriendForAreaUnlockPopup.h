#pragma once

#include "view/popups/friends/AbstractFriendSelectorPopup.h"

class AreaModel;

// Asks friends to help open an area, until nothing keeps it closed any more. The area has a lock.
class AskFriendForAreaUnlockPopup : public AbstractFriendSelectorPopup {
public:
    AskFriendForAreaUnlockPopup(
        const AreaModel& area, FriendsModel& friends, RequestsModel& requests, ComponentsFactory& factory);
};
