#pragma once

#include "model/game/layout/LayoutModel.h"

class IRandom;

// The deal without any art, for comparison: every attempt compares each tile with every other to find out what
// holds what, and sorts all free tiles by their distance before it takes the second of a pair.
void dealPlainly(LayoutModel& layout, IRandom& random);

// Lists all free pairs through a map of faces.
bool hasFreePairPlainly(const LayoutModel& layout);
