#pragma once

#include "display/Container.h"

// A box with round corners, made by code: for what must be seen when no picture could be loaded. In the units of
// its parent, whatever their size.
class RoundedBox : public Container {
public:
    struct Style {
        double radius = 0;
        std::uint32_t color = 0xFFFFFF;
        double border = 0;
        std::uint32_t borderColor = 0;
        double softness = 0; // the edge fades so far to both sides
    };

    RoundedBox(double width, double height, const Style& style);
};
