/*
 * Remembers where the pivot of each element rests, hides the element by shifting it and making it
 * transparent, and tweens it back. Elements are hidden as soon as they are added; reset hides them
 * again for another play. Disposal restores the pivots and empties the list.
 */
#include "view/popups/PopupShowElementsAnimator.h"

#include "display/FrameClock.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"

#include <algorithm>

void PopupShowElementsAnimator::addElement(std::shared_ptr<DisplayObject> element, double multiplier) {
    constexpr double POSITION_OFFSET = 100;
    // An element added twice is skipped: its pivot is shifted by now, and would be taken for the
    // resting one.
    if (std::ranges::find(_elements, element, &Element::object) == _elements.end()) {
        const double pivotY = element->pivotY();
        _elements.emplace_back(std::move(element), pivotY, POSITION_OFFSET * multiplier);
        hide(_elements.back());
    }
}

void PopupShowElementsAnimator::reset() { std::ranges::for_each(_elements, hide); }

void PopupShowElementsAnimator::play(double delay, Callback<> onDone) {
    constexpr double DELAY_STEP = 0.04;
    constexpr double SECONDS = 0.5;
    for (const Element& element : _elements) {
        // Added before the first tween too. With no delay, three elements start at 0.04, 0.08 and
        // 0.12, and the callback comes at 0.62 seconds.
        delay += DELAY_STEP;
        tween(*element.object, {{PIVOT_Y, element.restPivotY}, {ALPHA, 1}}, SECONDS,
            {.delay = delay, .curve = Curve("easeOutElastic").period(200)});
    }
    _end = single<FrameClock>().timers().once(std::chrono::duration<double>(delay + SECONDS), std::move(onDone));
}

void PopupShowElementsAnimator::cancel() { single<FrameClock>().timers().cancel(_end); }

void PopupShowElementsAnimator::onDispose() {
    cancel();
    for (const Element& element : _elements) {
        removeTweens(*element.object, {PIVOT_Y});
        element.object->setPivotY(element.restPivotY);
    }
    _elements.clear();
}

void PopupShowElementsAnimator::hide(const Element& element) {
    removeTweens(*element.object, {PIVOT_Y, ALPHA});
    // A larger pivot draws the element higher, hence the plus for one that comes from above.
    element.object->setPivotY(element.restPivotY + element.distance);
    element.object->setAlpha(0);
}
