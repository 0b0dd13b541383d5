/*
 * Tweens h from its present value to 1 through the virtual setH(), so an override follows each
 * step.
 */
#include "view/animations/CustomTween.h"

#include "tween/Tween.h"

namespace {

constexpr auto H = tweenProperty<&CustomTween::h, &CustomTween::setH>;

} // namespace

void CustomTween::start(double delay, Callback<> onDone) {
    tween(*this, {{H, 1}}, _seconds, {.delay = delay, .curve = _curve, .onDone = std::move(onDone), .free = true});
}
