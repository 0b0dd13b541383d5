/*
 * Lists what friends have sent, gathered into groups, and shows a view for inviting when there is
 * nothing. The list is made in the callback given to showWhenRead(), so before that there is
 * neither list nor empty view. From then on a change of received requests, sent requests or energy
 * builds the groups anew.
 */
#include "view/popups/friends/MessagesPopup.h"

#include "assets/Assets.h"
#include "model/friends/MessagesGroup.h"
#include "model/inventory/energy/EnergyModel.h"
#include "tracking/ActionsTracker.h"
#include "view/components/list/ListView.h"
#include "view/popups/friends/MessagesPopupItemRenderer.h"

MessagesPopup::MessagesPopup(
    FriendsModel& friends, RequestsModel& requests, EnergyModel& energy, ComponentsFactory& factory)
    : AbstractFriendsPopup(Assets::strings().common.popups.messagesPopup.title,
          Assets::strings().common.popups.messagesPopup.description),
      _friends(friends), _requests(requests), _energy(energy) {
    // The callback holds the factory by reference, so the factory has to live until the reading is
    // over.
    showWhenRead(friends, {}, factory, {lifetime(), [this, &factory] { addList(factory); }});
}

void MessagesPopup::open(Callback<> onShown) {
    AbstractFriendsPopup::open(std::move(onShown));
    _requests.updateReceivedRequests();
}

void MessagesPopup::internalCloseButtonHandler() {
    // Counts single requests and not rows: three requests gathered in one row are told as 3.
    ActionsTracker::trackAction(
        SocialActionsMessageCenterUiTrackingAction("messages_close", _friends.requests().size()));
    AbstractFriendsPopup::internalCloseButtonHandler();
}

void MessagesPopup::addList(ComponentsFactory& factory) {
    constexpr double TO_SIDES = 25;
    constexpr double TO_EDGES = 14;
    const auto panel = addPanel();
    _list = create<ListView>(ListView::Options{
        .itemSize = MessagesPopupItemRenderer::HEIGHT, .paddingFirst = 16, .paddingLast = 16, .spacing = 6});
    // The list is set in from the panel on all sides: a panel 900 wide leaves 900 - 2 * 25 = 850.
    _list->setRect({TO_SIDES, TO_EDGES, panel->width() - 2 * TO_SIDES, panel->height() - 2 * TO_EDGES});
    panel->addChild(_list);
    _emptyView = addInviteView(*panel, Assets::strings().common.popups.messagesPopup.noMessagesText, factory);
    // What a row can do depends on all of them.
    _friends.requestsChangedDelegate.addFunction<&MessagesPopup::showRequests>(this);
    // Connected only after _list and _emptyView exist, since showRequests() uses both without a
    // check.
    _requests.sentRequestsChangedDelegate.addFunction<&MessagesPopup::showRequests>(this);
    _energy.changedDelegate.addFunction<&MessagesPopup::showRequests>(this);
    showRequests();
}

void MessagesPopup::showRequests() {
    auto groups = groupMessages(_friends.requests(), _energy.maxAmount());
    // Has to be asked before the next statement, which moves the groups away.
    _emptyView->setVisible(groups.empty());
    _list->setItems(std::move(groups), [this] { return create<MessagesPopupItemRenderer>(_requests); });
}
