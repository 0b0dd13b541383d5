#include "view/popups/store/StorePopupDealsCoinBackground.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"
#include "tween/Tween.h"

namespace {

constexpr auto SHOWN_PART =
    tweenProperty<&StorePopupDealsCoinBackground::shownPart, &StorePopupDealsCoinBackground::setShownPart>;

std::shared_ptr<Image> createHeap() {
    auto heap = create<Image>(Assets::common().textures.gui.store_coins_bg);
    heap->setScale(1.2);
    return heap;
}

} // namespace

StorePopupDealsCoinBackground::StorePopupDealsCoinBackground() : _top(createHeap()), _bottom(createHeap()) {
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
    const double visible = (_top->height() - HIDDEN_EDGE) * _shownPart * (1 - _away);
    const double x = half(width() - _top->width());
    _top->setPosition(x, visible - _top->height());
    _bottom->setPosition(x, height() - visible);
}
