/*
 * Holds a popup's content, places it, and keeps the callbacks of opening and closing. open() and
 * close() store their callback and move the currency panel, if there is one, while
 * onShowComplete() and onCloseComplete() deliver it. The coins on the map fade out while the popup
 * shows its own.
 */
#include "view/popups/AbstractPopup.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/CharacterComponent.h"
#include "view/components/images/ImageSimple.h"
#include "view/support/UIPositionsHelper.h"

namespace {

// Behind a popup that counts the coins, too, they would stand there twice.
void showMapCoins(bool shown) {
    // Nothing may be registered under this key, and then there is nothing to fade.
    if (const auto coins = UIPositionsHelper::getObject(UIPositionObjects::MAP_HUD_COINS)) {
        tween(*coins, {{ALPHA, shown ? 1.0 : 0.0}}, 0.1);
    }
}

} // namespace

AbstractPopup::AbstractPopup(std::shared_ptr<UIElement> content, int verticalOffset)
    : _verticalOffset(verticalOffset) {
    // Size and pivot are read once, before the content is moved from, so the content must have its
    // size by now.
    _contentContainer->setSize(content->width(), content->height());
    _contentContainer->setPivotX(half(content->width()));
    _contentContainer->setPivotY(half(content->height()));
    _contentContainer->addChild(std::move(content));
    addChild(_contentContainer);
}

void AbstractPopup::open(Callback<> onShown) {
    _onShown = std::move(onShown);
    if (_currencyComponent) {
        tween(*_currencyComponent, {{Y, 0}}, 0.075, {.delay = 0.175, .curve = "easeOutQuad"});
        showMapCoins(false);
    }
}

void AbstractPopup::close(Callback<> onClosed) {
    // A popup that closes before it was fully shown no longer reports that it was shown.
    _onShown = {};
    _onClosed = std::move(onClosed);
    if (_currencyComponent) {
        tween(*_currencyComponent, {{Y, -_currencyComponent->height()}}, 0.05, {.curve = "easeInSine"});
        showMapCoins(true);
    }
}

void AbstractPopup::draw() {
    UIElement::draw();
    place();
}

void AbstractPopup::setWayLeft(double wayLeft) {
    _wayLeft = wayLeft;
    place();
}

void AbstractPopup::onShowComplete() {
    std::exchange(_onShown, {})();
    if (_character) {
        _character->playAndStay();
    }
}

void AbstractPopup::onCloseComplete() {
    if (_character) {
        _character->stop();
    }
    std::exchange(_onClosed, {})();
}

void AbstractPopup::place() {
    // The pivot is the middle of the content. With a height of 1000 and content of 600, an offset
    // of 40 gives 340 and an upper edge at 40, -40 gives 660 and a lower edge at 960, and 0 gives
    // 500.
    const int halfHeight = half(_contentContainer->height());
    _contentContainer->setPosition(half(width()), _verticalOffset > 0   ? _verticalOffset + halfHeight
                                                  : _verticalOffset < 0 ? height() - halfHeight + _verticalOffset
                                                                        : half(height()));
}

void AbstractPopup::addCurrencyComponent(
    CurrencyModel& currency, ComponentsFactory& factory, const CurrencySmallPanel::Options& options) {
    _currencyComponent = create<CurrencySmallPanel>(currency, factory, options);
    _currencyComponent->setScale(0.8);
    // Waits above the upper edge until open() lets it down, so it has to be added before open().
    _currencyComponent->setY(-_currencyComponent->height());
    addChild(_currencyComponent);
}

void AbstractPopup::afterPayment(const Callback<>& goOn) {
    // The timer isn't tied to the popup's lifetime(), so the popup's end alone doesn't cancel it.
    single<FrameClock>().timers().once(parent() ? 750ms : 0ms, goOn);
}

std::shared_ptr<ImageSimple> AbstractPopup::addBackgroundLine(bool top, double y, double heightScale) {
    const auto& gui = Assets::common().textures.gui;
    auto line = create<ImageSimple>(top ? gui.popup_bg_top_line : gui.popup_bg_normal_line);
    line->setPosition(half(_contentContainer->width() - line->width()), y);
    line->setSize(line->width(), line->height() * heightScale);
    // Index 1 keeps it above the lowest child and below the lines added earlier.
    _contentContainer->addChildAt(line, 1);
    return line;
}

void AbstractPopup::onDispose() {
    UIElement::onDispose();
    // onCloseComplete() empties _onClosed, so after a regular close nobody is called twice.
    std::exchange(_onClosed, {})(); // nobody waits for an end that doesn't come any more
}
