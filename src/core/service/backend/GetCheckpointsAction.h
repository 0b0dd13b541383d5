#pragma once

#include "actions/AbstractAction.h"

#include <set>

// Asks the server which checkpoints the player has reached on any of his devices.
class GetCheckpointsAction : public AbstractAction {
public:
    const std::set<std::string>& checkpoints() const { return _checkpoints; }

protected:
    std::set<std::string> _checkpoints;
};
