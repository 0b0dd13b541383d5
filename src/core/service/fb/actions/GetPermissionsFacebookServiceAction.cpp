#include "service/fb/actions/GetPermissionsFacebookServiceAction.h"

bool GetPermissionsFacebookServiceAction::readReply(JsonView reply) {
    for (const JsonView entry : reply["data"].elements()) {
        const auto permission = enumByName<FacebookPermission>(entry["permission"].text());
        const std::string status = entry["status"].text();
        if (permission && status == "granted") {
            _grantedPermissions.insert(*permission);
        } else if (permission && status == "declined") {
            _declinedPermissions.insert(*permission);
        }
    }
    return reply["data"].isList();
}
