#pragma once

#include <string>

// Remembers on the device how long and how much the player plays, for the labels of events.
class ActionsTrackerHelperStorage {
public:
    // Once in each start of the game, which counts as a session.
    static void initialize();

    static unsigned sessions();
    static std::string dsi(); // the days since the installation, as "dsi_3"

    // Levels by their global indexes.
    static unsigned getLevelPlayedCount(int levelIndex);
    static void addLevelPlayedCount(int levelIndex);
};
