/*
 * Covers the screen's overlay with a dark veil and a box that holds the error's message and stack,
 * and centres the box anew whenever the window is resized. show() also stops all touches on the
 * stage, and nothing here turns them on again.
 */
#include "LastResortErrorPopup.h"

#include "display/Quad.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/TextField.h"
#include "runtime/Error.h"
#include "runtime/Single.h"
#include "util/StageHelper.h"

namespace {

constexpr double SIZE = 500;

// The quad is added first, so that the text lies on it. The text shrinks to fit, as a stack can be
// of any length.
void addText(Container& box, const Rectangle& place, const std::string& text, double size, std::uint32_t background) {
    const auto quad = create<Quad>(place.width, place.height, background);
    quad->setPosition(place.x, place.y);
    box.addChild(quad);
    const auto field = create<TextField>(place.width, place.height, text);
    field->setPosition(place.x, place.y);
    field->setSystemFont(size);
    field->setColor(0xFFFFFF);
    field->setShrinkToFit(true);
    box.addChild(field);
}

} // namespace

void LastResortErrorPopup::show(const Error& error) {
    single<Screen>().stage().setTouchable(false);
    single<Screen>().overlay().addChild(create<LastResortErrorPopup>(error));
}

LastResortErrorPopup::LastResortErrorPopup(const Error& error)
    : _background(create<Quad>(1, 1, 0)), _box(create<Container>()) {
    _background->setAlpha(0.75);
    addChild(_background);
    _box->addChild(create<Quad>(SIZE, SIZE, 0xFFFF00));
    addText(*_box, {20, 20, SIZE - 40, 50}, "Fatal Error", 36, 0xFF0000);
    // Starts at 85 and is 500 - 105 = 395 high, so it ends at 480 and leaves the same margin of 20
    // as at the sides.
    addText(*_box, {20, 85, SIZE - 40, SIZE - 105}, error.what() + ("\n" + error.stack()), 12, 0x333333);
    _box->setScale(2 * StageHelper::scaleFactor());
    addChild(_box);
    single<Screen>().resizedSignal.addFunction<&LastResortErrorPopup::screen_resizedHandler>(this);
    // Called by hand once, because the signal only tells of later changes and the veil is still 1
    // by 1.
    screen_resizedHandler();
}

void LastResortErrorPopup::screen_resizedHandler() {
    const Stage& overlay = single<Screen>().overlay();
    _background->setWidth(overlay.width());
    _background->setHeight(overlay.height());
    _box->setPosition((overlay.width() - _box->width()) / 2, (overlay.height() - _box->height()) / 2);
}
