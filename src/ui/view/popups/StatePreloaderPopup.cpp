/*
 * Fades a full picture and an animated figure with a text in and out. Opening and closing first
 * call the base class, then run two tweens of equal length, and completion is reported from that
 * of the content. The figure moves from the end of the fade-in until closing begins.
 */
#include "view/popups/StatePreloaderPopup.h"

#include "assets/Assets.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/CharacterComponent.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageSimple.h"

StatePreloaderPopup::StatePreloaderPopup()
    : AbstractPopup(create<UIElement>()),
      _bg(create<ImageSimple>(Assets::common().textures.preloaderBackground, true)),
      _animation(create<CharacterComponent>(CharacterComponent::LOADING)) {
    // Popups with a darkness of 0 are shown by PopupsLayer without its own background; here _bg
    // covers the screen instead.
    _darkness = 0;
    addChildAt(_bg, 0);
    _animation->setPosition(0, 400);
    _contentContainer->addChild(_animation);
    const auto text = create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT,
        .color = TextFactory::WHITE_COLOR,
        .autoScale = true,
        .boundsAlign = true,
    });
    text->setText(Assets::strings().common.loading);
    // From -500 to 500, so the text is centred on x 0, where the figure has its position too.
    text->setRect({-500, 490, 1000, 100});
    _contentContainer->addChild(text);
}

void StatePreloaderPopup::open(Callback<> onShown) {
    AbstractPopup::open(std::move(onShown));
    const auto shown = [this] {
        _animation->playAndLoop();
        onShowComplete();
    };
    _bg->setAlpha(0);
    tween(*_bg, {{ALPHA, 1}}, 0.1, {.curve = "easeOutQuad"});
    _contentContainer->setAlpha(0);
    tween(*_contentContainer, {{ALPHA, 1}}, 0.1, {.curve = "easeOutQuad", .onDone = {lifetime(), shown}});
}

void StatePreloaderPopup::close(Callback<> onClosed) {
    AbstractPopup::close(std::move(onClosed));
    _animation->stop();
    tween(*_bg, {{ALPHA, 0}}, 0.1, {.curve = "easeInQuad"});
    // This must end in onCloseComplete: PopupsLayer opens no other popup until the closing
    // callback has come.
    tween(*_contentContainer, {{ALPHA, 0}}, 0.1,
        {.curve = "easeInQuad", .onDone = {lifetime(), [this] { onCloseComplete(); }}});
}

void StatePreloaderPopup::draw() {
    AbstractPopup::draw();
    // Done at each drawing, so the picture follows when the popup changes its size.
    _bg->setSize(width(), height());
}
