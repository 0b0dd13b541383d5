#pragma once

#include "actions/AbstractAction.h"

// Logs the player out.
class DisconnectFacebookServiceAction : public AbstractAction {
protected:
    void start() override;

private:
    Lifetime _waiting;
};
