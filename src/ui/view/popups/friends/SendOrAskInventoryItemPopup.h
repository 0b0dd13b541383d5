#pragma once

#include "view/popups/friends/AbstractFriendSelectorPopup.h"

class TrackingModel;

// Sends an item to a few friends by chance, or asks any of them for it.
class SendOrAskInventoryItemPopup : public AbstractFriendSelectorPopup {
public:
    SendOrAskInventoryItemPopup(InventoryItemType item, bool send, FriendsModel& friends, RequestsModel& requests,
        const TrackingModel& tracking, ComponentsFactory& factory);

    void open(Callback<> onShown) override;

protected:
    void trackAction(int friendsCount) override;
    void internalCloseButtonHandler() override;

private:
    void showItem();
    void trackUi(const std::string& action) const;

    InventoryItemType _item;
    bool _send;
};
