#pragma once

// Nine sparkles all over the screen, one after another.
class SparkleAnimation {
public:
    static void play();
};
