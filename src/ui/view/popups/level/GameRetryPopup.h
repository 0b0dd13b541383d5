#pragma once

#include "view/popups/level/AbstractGameStartPopup.h"

// After a game that was not won: tells what was missing, and offers the level again.
class GameRetryPopup : public AbstractGameStartPopup {
public:
    GameRetryPopup(const Surroundings& surroundings, const LevelModel& level, const GameEndModel& result);
};
