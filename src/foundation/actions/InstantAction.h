#pragma once

#include "actions/AbstractAction.h"

// An outcome that is known from the start, for whoever has to return an action.
class InstantAction : public AbstractAction {
public:
    explicit InstantAction(bool success, const std::string& errorMessage = {}) {
        _complete = true;
        _success = success;
        _errorMessage = errorMessage;
    }

protected:
    void init() override {}
};
