#pragma once

#include "util/IDataProcessor.h"

// Lets one file hold the values of several test groups: "price/cheapLives" replaces "price" for the players of the
// group "cheapLives". What only other groups have reads null.
class TestGroupDataProcessor : public IDataProcessor {
public:
    explicit TestGroupDataProcessor(std::string groupName) : _suffix("/" + groupName) {}

    // The result shares nothing with the data.
    JsonTree process(JsonTree data) override;

private:
    Json process(const Json& data) const;

    std::string _suffix;
};
