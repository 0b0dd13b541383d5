#pragma once

#include "model/game/layout/PatternModel.h"

class IRandom;
class LayoutModel;

// Makes a layout easier: some of its faces go, and their tiles get faces that stay, two by two.
class TilesSimplifier {
public:
    using Faces = std::vector<PatternModel>;

    static void simplifyLayout(LayoutModel& layout, double rate, IRandom& random);

    // The faces whose pairs come closest to that part of all. Never all of them.
    static Faces getPatternsToExclude(Faces faces, double rate);
};
