/*
 * Shows friends who can get a request of one type, and sends it to those the player selects. The
 * constructor waits through showWhenRead() until people may be shown. Then either the list, the
 * check box and the button are built around one FriendsSelection, or a panel explains why nobody
 * is there and tries again when the friends change. The selection is the shared state: the check
 * box changes it, the list items work on it, and its delegate brings the check box and the button
 * up to date.
 */
#include "view/popups/friends/AbstractFriendSelectorPopup.h"

#include "actions/AbstractAction.h"
#include "assets/Assets.h"
#include "model/friends/FriendsModel.h"
#include "model/friends/FriendsSelection.h"
#include "runtime/Random.h"
#include "util/randomizers/shuffle.h"
#include "util/sprintf.h"
#include "view/components/buttons/CheckBoxComponent.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/list/ListView.h"
#include "view/popups/friends/FriendSelectorItemRenderer.h"

#include <algorithm>
#include <numeric>

namespace {

constexpr double PANEL_BOTTOM_ABOVE_BUTTON = 1236;
constexpr std::size_t RANDOM_FRIENDS_COUNT = 8;

// Works on its own copy, so the caller's list keeps its order. At random, 20 friends are cut to 8
// while 5 stay 5. Otherwise they are sorted by first name, and those with equal names keep their
// order.
FacebookUserProfiles chooseFriends(FacebookUserProfiles friends, bool atRandom) {
    if (atRandom) {
        shuffle(friends, single<IRandom>());
        friends.resize(std::min(friends.size(), RANDOM_FRIENDS_COUNT));
    } else {
        std::ranges::stable_sort(friends, {},
            [](const FacebookUserProfilePtr& profile) -> const std::string& { return profile->firstName; });
    }
    return friends;
}

} // namespace

AbstractFriendSelectorPopup::AbstractFriendSelectorPopup(
    FriendsModel& friends, RequestsModel& requests, ComponentsFactory& factory, const Content& content)
    : AbstractFriendsPopup(content.title, content.description), _requestType(content.type), _requests(requests),
      _buttonLabel(content.buttonLabel), _sentDelegate(content.sentDelegate) {
    // This may call back at once, within the constructor, or in a later frame. By then the
    // caller's content may be gone, so it is copied; the friends and the factory are held by
    // reference and must outlive the popup.
    showWhenRead(friends, content.type.kind, factory,
        {lifetime(), [this, &friends, content, &factory] { showPeople(friends, content, factory); }});
}

// Defined here because FriendsSelection is only declared in the header, and the unique_ptr needs
// the full type to delete it.
AbstractFriendSelectorPopup::~AbstractFriendSelectorPopup() = default;

void AbstractFriendSelectorPopup::internalOkButtonHandler() {
    // There is a selection whenever OK can be tapped, as showFriends() makes it before it adds the
    // button.
    const auto chosen = _selection->selectedIds();
    const int count = static_cast<int>(chosen.size());
    const auto sending = _requests.sendRequest(_requestType, chosen);
    if (_sentDelegate) { // the popup is gone when the network answers
        // Bound to the requests and not to the popup, with the count and the delegate's pointer
        // copied. The delegate has to live until the answer comes. A failed request doesn't call
        // it.
        sending->triggerOnComplete(_requests.lifetime(), [count, sent = _sentDelegate](const AbstractAction& action) {
            if (action.success()) {
                sent->call(count);
            }
        });
    }
    trackAction(count);
    doDelegate.call();
    sendCloseSignal();
}

void AbstractFriendSelectorPopup::showPeople(
    FriendsModel& friends, const Content& content, ComponentsFactory& factory) {
    if (showFriends(friends, content)) {
        return;
    }
    constexpr double MARGIN = 100;
    const auto& texts = Assets::strings().common.popups.inviteFriendsPopup;
    const auto panel = addPanel();
    // Invitations get a plain note, since a button that leads to inviting would lead back here.
    // Other requests offer that button. In both cases the text tells having no friends from having
    // none left to ask.
    if (content.type.kind == RequestKind::INVITATION) {
        addNote(*panel, friends.invitableFriends().empty() ? texts.noFriendsToShow : texts.allInvitedMessage,
            {MARGIN, MARGIN, panel->width() - 2 * MARGIN, panel->height() - 2 * MARGIN});
    } else {
        const bool isGift = content.type.kind == RequestKind::GIFT;
        addInviteView(*panel,
            friends.gameFriends().empty() ? texts.noFriendsToShow
            : isGift                      ? texts.allGotGiftMessage
                                          : texts.allAskedMessage,
            factory);
    }
    // The network may still be telling who there is.
    const auto tryAgain = [this, &friends, content, &panel = *panel] {
        if (showFriends(friends, content)) {
            panel.removeFromParent();
        }
    };
    // The listener is bound to the panel and goes with it, so a list that has been shown isn't
    // built a second time when more friends come.
    friends.friendsChangedDelegate.addFunction({panel->lifetime(), tryAgain});
}

bool AbstractFriendSelectorPopup::showFriends(const FriendsModel& friends, const Content& content) {
    auto candidates = chooseFriends(friends.getFriendsForRequest(content.type), content.atRandom);
    if (candidates.empty()) {
        return false;
    }
    _selection = std::make_unique<FriendsSelection>(std::move(candidates));
    addSelectAllCheckBox(PANEL_TOP + content.panelOffset);
    addList(PANEL_TOP + content.panelOffset);
    _doButton = addOkButton(ButtonStyle::BLUE_BIG_BUTTON, _buttonLabel);
    _selection->changedDelegate.addFunction<&AbstractFriendSelectorPopup::selection_changedHandler>(this);
    // Called once by hand to set the first state. It uses the check box and the button, so both
    // must have been added before.
    selection_changedHandler();
    return true;
}

// The row stands on the top edge of the list's panel. With the edge at 470 the label reaches from
// 388 to 452, and its right end at 966 leaves room for the box around 1024.
void AbstractFriendSelectorPopup::addSelectAllCheckBox(double bottom) {
    const auto label = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.68,
        .color = TextFactory::BROWN_DARK_COLOR,
        .autoScale = true,
        .hAlign = HorizontalAlign::RIGHT,
        .boundsAlign = true});
    label->setText(Assets::strings().common.popups.inviteFriendsPopup.selectAll);
    label->setRect({480, bottom - 82, 486, 64});
    _contentContainer->addChild(label);
    _selectAllCheckBox = create<CheckBoxComponent>(true);
    _selectAllCheckBox->setPosition(
        1024 - _selectAllCheckBox->width() / 2, bottom - 50 - _selectAllCheckBox->height() / 2);
    _selectAllCheckBox->changeDelegate.addFunction(
        {lifetime(), [this] { _selection->setAllSelected(_selectAllCheckBox->checked()); }});
    _contentContainer->addChild(_selectAllCheckBox);
}

void AbstractFriendSelectorPopup::addList(double top) {
    constexpr double TO_SIDES = 24;
    constexpr double TO_EDGES = 14;
    const auto panel = addPanel(PANEL_BOTTOM_ABOVE_BUTTON, top);
    const auto list = create<ListView>(ListView::Options{.itemSize = FriendSelectorItemRenderer::HEIGHT,
        .gridSize = 2,
        .gridGap = 20,
        .paddingFirst = 20,
        .paddingLast = 20});
    list->setRect({TO_SIDES, TO_EDGES, panel->width() - 2 * TO_SIDES, panel->height() - 2 * TO_EDGES});
    // The list's items are indices into the selection, 0, 1, 2 for three friends. The renderers
    // refer to the selection itself, so it must not be replaced while the list exists.
    std::vector<int> friends(_selection->count());
    std::iota(friends.begin(), friends.end(), 0);
    list->setItems(std::move(friends), [this] { return create<FriendSelectorItemRenderer>(*_selection); });
    panel->addChild(list);
}

void AbstractFriendSelectorPopup::selection_changedHandler() {
    const int count = _selection->selectedCount();
    // The box follows the single choices as well: with 7 of 8 friends selected it is unchecked.
    _selectAllCheckBox->setChecked(count == _selection->count());
    _doButton->setEnabled(count > 0);
    // With three selected, the number follows the label as "(3)". With nobody selected the label
    // stands alone and the button is disabled.
    _doButton->setText(count > 0 ? util::sprintf("%s (%d)", _buttonLabel, count) : _buttonLabel);
}
