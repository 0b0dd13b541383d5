/*
 * Slides two equal strips of coin pictures over the upper and lower edge. The tweened _shownPart
 * and the _away set from outside are kept apart and only meet in place(), which every change of
 * either goes through.
 */
#include "view/popups/store/StorePopupDealsCoinBackground.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"
#include "tween/Tween.h"

namespace {

constexpr auto SHOWN_PART =
    tweenProperty<&StorePopupDealsCoinBackground::shownPart, &StorePopupDealsCoinBackground::setShownPart>;

// Heaps that run into each other, beyond both sides of the widest screen. The middle one stands at 0.
std::shared_ptr<Container> createHeaps() {
    constexpr double DISTANCE = 1130;
    auto heaps = create<Container>();
    // Later children cover earlier ones, so the middle heap lies on top and the outermost lie at
    // the back.
    for (const int place : {-2, 2, -1, 1, 0}) {
        const auto heap = create<Image>(Assets::common().textures.gui.store_coins_bg);
        heap->setScale(1.2);
        heap->setX(place * DISTANCE - heap->width() / 2);
        heaps->addChild(heap);
    }
    return heaps;
}

} // namespace

StorePopupDealsCoinBackground::StorePopupDealsCoinBackground() : _top(createHeaps()), _bottom(createHeaps()) {
    setTouchable(false);
    addChild(_top);
    addChild(_bottom);
}

void StorePopupDealsCoinBackground::toggle(bool shown) {
    tween(*this, {{SHOWN_PART, shown ? 1. : 0.}}, 0.4, {.curve = "easeOutQuad"});
}

void StorePopupDealsCoinBackground::setAway(double away) {
    _away = away;
    place();
}

void StorePopupDealsCoinBackground::draw() {
    UIElement::draw();
    place();
}

void StorePopupDealsCoinBackground::setShownPart(double shownPart) {
    _shownPart = shownPart;
    place();
}

void StorePopupDealsCoinBackground::place() {
    constexpr double HIDDEN_EDGE = 100; // of the pictures, beyond that of the screen
    // The two factors multiply, so either can hide the heaps. At a height of 500, half shown and
    // half away, 400 * 0.5 * 0.5 = 100 is visible: the top strip stands at -400, the bottom one
    // 100 above the lower edge.
    const double visible = (_top->height() - HIDDEN_EDGE) * _shownPart * (1 - _away);
    _top->setPosition(half(width()), visible - _top->height());
    _bottom->setPosition(half(width()), height() - visible);
}
