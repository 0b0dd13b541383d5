/*
 * Declares a short bounce in size, with defaults for callers that need no options.
 */
#pragma once

#include "runtime/Callback.h"

class DisplayObject;

// Lets something that has changed bounce once.
class ScaleJumpEffect {
public:
    struct Options {
        double scale = 1.15;
        double seconds = 0.15;
        // The size at rest, to which the object returns; scale multiplies it.
        double baseScale = 1;
    };

    static void play(DisplayObject& object, const Options& options, Callback<> onDone = {});
    static void play(DisplayObject& object) { play(object, Options()); }
};
