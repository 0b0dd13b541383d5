#pragma once

// The line of the log that tells on what the game has started.
class ApplicationStartedEvent {
public:
    // Once, when the window is open.
    static void log();
};
