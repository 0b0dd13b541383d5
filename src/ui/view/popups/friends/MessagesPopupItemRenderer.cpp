/*
 * Draws one group of requests as a row, with a button that accepts the whole group. setData()
 * keeps a copy of the group, fills the row from it and asks the requests model whether the button
 * may be used. A tap then sends the requests of that same copy. draw() places what depends on the
 * width of the row.
 */
#include "view/popups/friends/MessagesPopupItemRenderer.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "tracking/ActionsTracker.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/friendAvatar.h"
#include "view/components/images/ImageScale3.h"
#include "view/sound/SoundController.h"

MessagesPopupItemRenderer::MessagesPopupItemRenderer(RequestsModel& requests)
    : _requests(requests), _background(create<ImageScale3>(Assets::common().textures.gui.list_item_bg, 26, 17)),
      _messageField(create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
          .sizeMultiplier = 0.6,
          .color = TextFactory::BROWN_DARK_COLOR,
          .wordWrap = true,
          .autoScale = true,
          .hAlign = HorizontalAlign::LEFT,
          .boundsAlign = true})),
      _button(create<StyleButton>(ButtonStyle::BLUE_SMALL_BUTTON)) {
    _button->setScale(0.75);
    _button->triggeredSignal().addFunction<&MessagesPopupItemRenderer::button_triggeredHandler>(this);
    addChild(_background);
    addChild(_messageField);
    addChild(_button);
}

// The group must hold at least one request, and the first must have a sender, as both are read
// without a check. The row can be filled again and again.
void MessagesPopupItemRenderer::setData(const MessagesGroup& group) {
    constexpr double AVATAR_SIZE = 124;
    constexpr Point AVATAR_MIDDLE{80, 75};
    constexpr Point ICON_MIDDLE{132, 118};
    // Kept before anything else, because receivedRequests() below reads the member and not the
    // parameter.
    _group = group;
    // The icon is converted to the avatar's pointer type, since the braces need one type for both.
    for (const std::shared_ptr<DisplayObject>& old : {_avatar, std::shared_ptr<DisplayObject>(_icon)}) {
        if (old) {
            old->removeFromParent();
        }
    }
    // Only the first sender is pictured, while the message below is given all the senders.
    _avatar = friendAvatar(group.requests.front().sender->userId);
    _avatar->setScale(AVATAR_SIZE / _avatar->width());
    _avatar->setPosition(AVATAR_MIDDLE.x - AVATAR_SIZE / 2, AVATAR_MIDDLE.y - AVATAR_SIZE / 2);
    addChild(_avatar);
    // Forgotten even if no new one follows, so that the member never points to an icon that has
    // left the row.
    _icon = nullptr;
    if (const auto texture = IconFactory::getMessageIconTexture(group.type())) {
        _icon = create<Image>(texture);
        _icon->setScale(0.9);
        _icon->setPosition(ICON_MIDDLE.x - _icon->width() / 2, ICON_MIDDLE.y - _icon->height() / 2);
        addChild(_icon);
    }
    _messageField->setText(group.type().message(group.senders()));
    const auto& labels = Assets::strings().common.buttons;
    const bool canAccept = _requests.canAcceptRequests(receivedRequests());
    _button->setEnabled(canAccept);
    // Anything but a gift is labelled as help, even if the button is disabled. A gift has two
    // labels: one for accepting, and one that tells that lives are full when it can't be accepted.
    if (group.type().kind != RequestKind::GIFT) {
        _button->setText(labels.helpLabel);
    } else if (canAccept) {
        _button->setText(labels.acceptLabel);
    } else {
        _button->setText(labels.livesFullLabel);
        _button->label()->setAlpha(1); // the button is grey, but this is to be read
    }
}

void MessagesPopupItemRenderer::draw() {
    constexpr double MESSAGE_X = 186;
    _background->setSize(width(), _background->height());
    // In a row 1000 wide the message gets 1000 - 186 - 300 = 514. The last 300 belong to the
    // button, whose middle is 150 from the edge.
    _messageField->setRect({MESSAGE_X, 15, width() - MESSAGE_X - 300, 108});
    _button->setPosition(width() - 150 - _button->widthWithScale() / 2, 15);
    UIElement::draw();
}

// The requests model takes bare requests, so each one is copied out of its FriendRequest, in the
// order of the group.
std::vector<ReceivedRequest> MessagesPopupItemRenderer::receivedRequests() const {
    std::vector<ReceivedRequest> requests;
    for (const FriendRequest& request : _group.requests) {
        requests.push_back(request.request);
    }
    return requests;
}

// The row is gone when this returns, or shows what is left.
void MessagesPopupItemRenderer::button_triggeredHandler() {
    // Disabled before the requests go out, so that another tap can't send the same group again.
    _button->setEnabled(false);
    if (_group.type().kind == RequestKind::GIFT) {
        // The item is dereferenced, so a gift type must carry one. Other kinds are not tracked
        // here.
        ActionsTracker::trackAction(
            SocialActionsAcceptedTrackingAction(_group.requests.size(), *_group.type().item()));
    }
    SoundController::playSound(Assets::common().sounds.giftAccepted);
    // Must stay the last statement: no member may be touched once the row can be gone, and the
    // tracking above still needs _group.
    _requests.acceptRequests(receivedRequests());
}
