#pragma once

#include "actions/AbstractAction.h"

// An action whose work the test ends by hand.
class ManualAction : public AbstractAction {
public:
    using AbstractAction::AbstractAction;
    using AbstractAction::setComplete;

    int starts = 0;

protected:
    void start() override {
        AbstractAction::start();
        ++starts;
    }
};
