#pragma once

// The player's lives. A game takes one at its start, and a won one gives it back.
class IEnergyModel {
public:
    virtual ~IEnergyModel() = default;

    virtual bool consume() = 0; // false when none is left
    virtual bool restore() = 0; // false when none was taken or the lives are full
};
