/*
 * Collects the permissions that the reply marks as granted; names that the enum doesn't know are
 * skipped.
 */
#include "service/fb/actions/GetPermissionsFacebookServiceAction.h"

bool GetPermissionsFacebookServiceAction::readReply(JsonView reply) {
    for (const JsonView entry : reply["data"].elements()) {
        const auto permission = enumByName<FacebookPermission>(entry["permission"].text());
        if (permission && entry["status"].text() == "granted") {
            _grantedPermissions.insert(*permission);
        }
    }
    // An empty list is a good answer: nothing is granted.
    return reply["data"].isList();
}
