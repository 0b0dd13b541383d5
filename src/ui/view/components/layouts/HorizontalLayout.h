/*
 * Sets the direction of LineLayout to horizontal, and offers a shortcut for giving just a gap.
 */
#pragma once

#include "view/components/layouts/LineLayout.h"

class HorizontalLayout : public LineLayout {
public:
    explicit HorizontalLayout(const Options& options) : LineLayout(Direction::HORIZONTAL, options) {}
    explicit HorizontalLayout(int gap = 0) : HorizontalLayout(Options{.gap = gap}) {}
};
