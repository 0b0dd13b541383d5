/*
 * Holds four whole-number distances, one per side, zero unless set.
 */
#pragma once

struct Margins {
    int top = 0;
    int right = 0;
    int bottom = 0;
    int left = 0;
};
