/*
 * Shows content on a band that is stretched over the width of the popup. The band and the content
 * are animated apart: wayLeft moves the band in place(), while the content fades by its alpha.
 * Opening runs both along with _elementsAnimator, whose end completes the showing; closing
 * reverses the two tweens, and the end of the band's tween completes it.
 */
#include "view/popups/AbstractWideStylePopup.h"

#include "assets/Assets.h"
#include "display/Texture.h"
#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/images/ImageSimple.h"
#include "view/sound/SoundController.h"

namespace {

std::shared_ptr<UIElement> createContent(const ImageSimple& band) {
    auto content = create<UIElement>();
    content->setSize(1100, band.height());
    return content;
}

} // namespace

AbstractWideStylePopup::AbstractWideStylePopup(Band band, int verticalOffset)
    : AbstractWideStylePopup(
          create<ImageSimple>(band == Band::BIG ? Assets::common().textures.gui.popup_wide_big_bg
                                                : Assets::common().textures.gui.popup_wide_small_bg,
              true),
          verticalOffset) {}

// The base class needs the height of the band before _band exists. The band is therefore created
// by the delegating constructor, read here, and only then moved into the member.
AbstractWideStylePopup::AbstractWideStylePopup(std::shared_ptr<ImageSimple> band, int verticalOffset)
    : AbstractPopup(createContent(*band), verticalOffset), _band(std::move(band)) {
    // The band is a child of the popup itself, at the very back, so the fading of the content
    // container leaves it opaque.
    addChildAt(_band, 0);
}

void AbstractWideStylePopup::open(Callback<> onShown) {
    AbstractPopup::open(std::move(onShown));
    setWayLeft(1);
    tween(*this, {{WAY_LEFT, 0}}, 0.5, {.curve = Curve("easeOutElastic").period(375)});
    _contentContainer->setAlpha(0);
    // The fade waits until the band is well on its way, and ends after 0.35 of the band's 0.5
    // seconds.
    tween(*_contentContainer, {{ALPHA, 1}}, 0.15, {.delay = 0.2, .curve = "easeOutQuad"});
    _elementsAnimator.reset();
    _elementsAnimator.play(0.25, Callback<>(lifetime(), [this] { onShowComplete(); }));
    SoundController::playSound(Assets::common().sounds.widePopupOpen);
}

void AbstractWideStylePopup::close(Callback<> onClosed) {
    AbstractPopup::close(std::move(onClosed));
    _elementsAnimator.cancel();
    tween(*_contentContainer, {{ALPHA, 0}}, 0.075, {.curve = "easeInQuad"});
    // The band leaves 0.05 seconds after the fade begins, and the closing is complete after about
    // 0.15.
    tween(*this, {{WAY_LEFT, 1}}, 0.1,
        {.delay = 0.05, .curve = "easeInQuad", .onDone = {lifetime(), [this] { onCloseComplete(); }}});
    SoundController::playSound(Assets::common().sounds.widePopupClose);
}

void AbstractWideStylePopup::draw() {
    AbstractPopup::draw();
    _band->setSize(width(), _band->height());
}

void AbstractWideStylePopup::place() {
    AbstractPopup::place();
    const int halfBand = half(_band->height());
    const double y = _contentContainer->y() - halfBand;
    // The band hides on the side it comes from. If it is 600 high and the content's y is 500, it
    // rests at 200 and waits at -600; with a negative offset and a popup height of 1000 it waits
    // at 1300, below the lower edge.
    const double outside = verticalOffset() < 0 ? height() + halfBand : -_band->height();
    _band->setY(y + wayLeft() * (outside - y));
}

void AbstractWideStylePopup::onDispose() {
    _elementsAnimator.dispose();
    AbstractPopup::onDispose();
}
