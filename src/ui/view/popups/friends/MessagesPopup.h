#pragma once

#include "view/popups/friends/AbstractFriendsPopup.h"

class FriendsModel;
class EnergyModel;
class ListView;
class RequestsModel;

// What friends have sent and want. One tap answers a whole row.
class MessagesPopup : public AbstractFriendsPopup {
public:
    MessagesPopup(FriendsModel& friends, RequestsModel& requests, EnergyModel& energy, ComponentsFactory& factory);

    void open(Callback<> onShown) override;

protected:
    void internalCloseButtonHandler() override;

private:
    void addList(ComponentsFactory& factory);
    void showRequests();

    FriendsModel& _friends;
    RequestsModel& _requests;
    EnergyModel& _energy;
    std::shared_ptr<ListView> _list;
    std::shared_ptr<UIElement> _emptyView; // in its place when there are no messages
};
