#pragma once

#include "model/requests/RequestType.h"
#include "util/delegate/Delegate.h"
#include "view/popups/friends/AbstractFriendsPopup.h"

class CheckBoxComponent;
class FriendsModel;
class FriendsSelection;
class RequestsModel;

// Lets the player choose the friends who get a request. Who can be chosen is settled when the popup is made, or when the
// first friends come.
class AbstractFriendSelectorPopup : public AbstractFriendsPopup {
public:
    ~AbstractFriendSelectorPopup() override;

    // The player has done what the popup is for: the social network asks him now. The popup closes.
    Delegate<> doDelegate;

    // Whoever connects to send something is proposed just that.
    std::string popupUniqueId() const override { return _requestType.name(); }

protected:
    struct Content {
        RequestType type;
        std::string title;
        std::string description;
        std::string buttonLabel;
        bool atRandom = false; // eight friends at most
        double panelOffset = 0; // room for more above the panel
        const Delegate<int>* sentDelegate = nullptr; // hears how many were chosen, when it is sent
    };
    AbstractFriendSelectorPopup(
        FriendsModel& friends, RequestsModel& requests, ComponentsFactory& factory, const Content& content);

    virtual void trackAction(int /*friendsCount*/) {}

    void internalOkButtonHandler() override;

    const RequestType _requestType;

private:
    void showPeople(FriendsModel& friends, const Content& content, ComponentsFactory& factory);
    bool showFriends(const FriendsModel& friends, const Content& content); // false when there are none
    void addSelectAllCheckBox(double bottom);
    void addList(double top);
    void selection_changedHandler();

    RequestsModel& _requests;
    std::string _buttonLabel;
    const Delegate<int>* _sentDelegate;
    std::unique_ptr<FriendsSelection> _selection; // none when there is nobody to choose
    std::shared_ptr<CheckBoxComponent> _selectAllCheckBox;
    std::shared_ptr<StyleButton> _doButton;
};
