#pragma once

#include "display/Point.h"

class Container;

// A score that rises and fades.
class TileSolveScoreAnimation {
public:
    static void play(Container& container, int score, Point position, double scale);
};
