#pragma once

#include <string>

// A face that a layout may deal, and on how many pairs.
struct PatternModel {
    std::string type;
    int count = 0;
};
