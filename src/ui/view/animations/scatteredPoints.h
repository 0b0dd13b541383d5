#pragma once

#include "display/Point.h"

#include <vector>

// Nine points round the middle of an area, in any order and never quite the same.
std::vector<Point> scatteredPoints(double width, double height);
