/*
 * Asks for the player's permissions and keeps the granted ones in a set. The set is filled before
 * the action completes, so a listener can read it then.
 */
#pragma once

#include "service/fb/actions/AbstractFacebookServiceAction.h"
#include "service/fb/vo/FacebookPermission.h"

#include <set>

// Reads what the player has allowed.
class GetPermissionsFacebookServiceAction : public AbstractFacebookServiceAction {
public:
    explicit GetPermissionsFacebookServiceAction(std::string accessToken)
        : AbstractFacebookServiceAction("me/permissions", std::move(accessToken)) {}

    const std::set<FacebookPermission>& grantedPermissions() const { return _grantedPermissions; }

protected:
    bool readReply(JsonView reply) override;

private:
    // Also empty after a failure, so success has to be checked before taking it for a refusal.
    std::set<FacebookPermission> _grantedPermissions;
};
