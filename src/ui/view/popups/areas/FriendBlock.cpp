/*
 * Draws one place for a helping friend as layers on a square: the avatar, the ask button and a
 * checkmark. setFriend() switches between the free and the taken look, and the presence of an
 * avatar decides which parts are visible.
 */
#include "view/popups/areas/FriendBlock.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/friendAvatar.h"

FriendBlock::FriendBlock(Callback<> askHandler)
    : _filledSign(create<Image>(Assets::common().textures.gui.checkmark_small)) {
    constexpr double SIGN_PLACE = 35; // from the lower right corner to its middle
    const auto square = create<Image>(Assets::common().textures.gui.question_square);
    addChild(square);
    setWidth(square->width());
    setHeight(square->height());
    if (askHandler) {
        _askButton = create<StyleButton>(ButtonStyle::BLUE_MICRO_BUTTON);
        _askButton->setText(Assets::strings().common.buttons.askLabel);
        _askButton->setPreventMultiTap(true);
        // The button's middle lies on the lower edge of the square, so its lower half hangs out
        // below.
        _askButton->setPosition(half(width() - _askButton->width()), height() - half(_askButton->height()));
        _askButton->triggeredSignal().addFunction(std::move(askHandler));
        addChild(_askButton);
    }
    _filledSign->setScale(1.25);
    _filledSign->setPosition(
        width() - SIGN_PLACE - _filledSign->width() / 2, height() - SIGN_PLACE - _filledSign->height() / 2);
    _filledSign->setVisible(false);
    addChild(_filledSign);
}

void FriendBlock::setFriend(const std::string& userId) {
    constexpr double AVATAR_SIZE = 277;
    // The id starts empty, so setting none on a new block changes nothing: the constructor has
    // already hidden the sign and left the button visible.
    if (userId == _userId) {
        return;
    }
    _userId = userId;
    if (_avatar) {
        _avatar->removeFromParent();
        _avatar.reset();
    }
    if (!userId.empty()) {
        _avatar = friendAvatar(userId, true);
        // Fits pictures of different widths to the place: one 554 wide gets a scale of 0.5.
        _avatar->setScale(AVATAR_SIZE / _avatar->width());
        _avatar->setPosition(half(width() - AVATAR_SIZE) + 4, half(height() - AVATAR_SIZE) + 4);
        // Index 1 is just above the square and below the button and the sign, which were added
        // earlier.
        addChildAt(_avatar, 1);
    }
    _filledSign->setVisible(_avatar != nullptr);
    if (_askButton) {
        _askButton->setVisible(!_avatar);
    }
}
