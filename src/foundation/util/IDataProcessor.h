#pragma once

#include "runtime/JsonView.h"

// Changes what a data file or a reply says before anybody reads it, as the player's test group wants it.
class IDataProcessor {
public:
    virtual ~IDataProcessor() = default;

    virtual JsonTree process(JsonTree data) = 0;
};
