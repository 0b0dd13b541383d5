#pragma once

#include "actions/AbstractAction.h"
#include "service/fb/vo/FacebookPermission.h"

// Asks the player to allow something more. A no is a success, too: without the approval.
class RequestPermissionFacebookServiceAction : public AbstractAction {
public:
    explicit RequestPermissionFacebookServiceAction(FacebookPermission permission) : _permission(permission) {}

    FacebookPermission permission() const { return _permission; }
    bool approved() const { return _approved; }

protected:
    void start() override;

private:
    void updatedHandler(const std::string& granted);
    void failedHandler(const std::string& message);

    FacebookPermission _permission;
    bool _approved = false;
    Lifetime _waiting;
};
