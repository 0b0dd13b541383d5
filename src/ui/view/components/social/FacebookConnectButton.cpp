/*
 * Builds a button with an icon, a label and a badge that names a coin reward. The badge's text is
 * made once, from the amount at construction. After that its visibility alone changes:
 * updateBadge() reads the model when the button is made, when the reward's delegate fires and when
 * an owner calls it.
 */
#include "view/components/social/FacebookConnectButton.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/facebook/FBConnectRewardModel.h"
#include "view/components/factories/TextFactory.h"

namespace {

constexpr Margins MARGINS{.top = 25, .right = 45, .bottom = 30, .left = 75};

std::shared_ptr<UIElement> createBadge(std::uint32_t coins) {
    constexpr double SCALE = 0.9;
    constexpr double TO_SIDES = 40;
    constexpr double TO_EDGE = 16; // above and below
    constexpr Point MIDDLE{330, -70}; // from the button's
    auto badge = create<UIElement>();
    const auto picture = create<Image>(Assets::common().textures.gui.facebook_connect_badge);
    const auto text = create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT_BORDERED,
        .sizeMultiplier = 0.7,
        .color = TextFactory::WHITE_COLOR,
        .wordWrap = true,
        .autoScale = true,
        .boundsAlign = true,
    });
    text->setText(Assets::strings().common.getFacebookConnectedReward(coins));
    // Measured before scaling, because the badge's scale shrinks picture and text together. A
    // picture of 300 by 100 leaves the text 220 by 68.
    text->setRect({TO_SIDES, TO_EDGE, picture->width() - 2 * TO_SIDES, picture->height() - 2 * TO_EDGE});
    badge->addChild(picture);
    badge->addChild(text);
    badge->setScale(SCALE);
    // The position is that of the corner, so half the scaled picture is taken off: 300 wide, it
    // goes to x 330 - 135 = 195.
    badge->setPosition(MIDDLE.x - picture->width() * SCALE / 2, MIDDLE.y - picture->height() * SCALE / 2);
    return badge;
}

} // namespace

FacebookConnectButton::FacebookConnectButton(FBConnectRewardModel& reward)
    : StyleButton(ButtonStyle::BLUE_BIG_BUTTON, LabelOptions{.margins = MARGINS}), _reward(reward),
      _badge(createBadge(reward.fbConnectCoinRewardAmount())) {
    setIcon(create<Image>(Assets::common().textures.gui.facebook_small), {-15, -5});
    setText(Assets::strings().common.buttons.connectLabel);
    setPreventMultiTap(true);
    container().addChild(_badge);
    // The reward may have been granted before the button was made, and the delegate wouldn't tell
    // of it again.
    updateBadge();
    reward.grantRewardSuccessDelegate.addFunction<&FacebookConnectButton::updateBadge>(this);
}

void FacebookConnectButton::updateBadge() { _badge->setVisible(!_reward.isGranted()); }
