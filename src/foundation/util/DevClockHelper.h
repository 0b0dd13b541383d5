#pragma once

// Shifts the game's clock for developers, over restarts.
class DevClockHelper {
public:
    // Applies the stored shift. Once at the start, before anything reads the clock.
    static void initClockDevDiff();

    // In milliseconds.
    static double devDiff();
    static void setDevDiff(double difference);
};
