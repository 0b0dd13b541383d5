/*
 * Makes a LineLayout whose line runs vertically, from full options or a gap alone.
 */
#pragma once

#include "view/components/layouts/LineLayout.h"

class VerticalLayout : public LineLayout {
public:
    explicit VerticalLayout(const Options& options) : LineLayout(Direction::VERTICAL, options) {}
    explicit VerticalLayout(int gap = 0) : VerticalLayout(Options{.gap = gap}) {}
};
