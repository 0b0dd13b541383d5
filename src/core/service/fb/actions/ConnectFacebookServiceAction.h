#pragma once

#include "actions/AbstractAction.h"

// Logs the player in by the network's own dialog.
class ConnectFacebookServiceAction : public AbstractAction {
public:
    bool canceledByUser() const { return _canceledByUser; }

protected:
    void start() override;

private:
    void finish(bool success, const std::string& message = {});

    Lifetime _waiting;
    bool _canceledByUser = false;
};
