/*
 * Scales an object up in a third of the time and back in the other two, the second tween being
 * started by the end of the first.
 */
#include "view/animations/ScaleJumpEffect.h"

#include "tween/DisplayProperties.h"
#include "tween/Tween.h"

void ScaleJumpEffect::play(DisplayObject& object, const Options& options, Callback<> onDone) {
    // By default the peak is 1 * 1.15, reached after 0.05 seconds, with 0.1 seconds for the way
    // back.
    const double largest = options.baseScale * options.scale;
    const auto comeBack = [&object, options, onDone] {
        tween(object, {{SCALE_X, options.baseScale}, {SCALE_Y, options.baseScale}}, options.seconds * 2 / 3,
            {.curve = "easeInQuad", .onDone = onDone});
    };
    tween(object, {{SCALE_X, largest}, {SCALE_Y, largest}}, options.seconds / 3,
        {.curve = "easeOutQuad", .onDone = {object.lifetime(), comeBack}});
}
