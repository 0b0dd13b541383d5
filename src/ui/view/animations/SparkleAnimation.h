#pragma once

#include "runtime/Callback.h"

// Nine sparkles all over the screen, one after another.
class SparkleAnimation {
public:
    // The callback comes after the last one.
    static void play(Callback<> onDone = {});
};
