#include "service/fb/actions/GetUserProfileFacebookServiceAction.h"

namespace {

std::string textOf(JsonView value) { return value.truthy() ? value.text() : ""; }

} // namespace

HttpRequest GetUserProfileFacebookServiceAction::getRequest() const {
    HttpRequest request = AbstractFacebookServiceAction::getRequest();
    request.fields.insert({{"fields", userProfileFields(_pictureSize) + ",id"}, {"limit", "50"}});
    return request;
}

bool GetUserProfileFacebookServiceAction::readReply(JsonView reply) {
    _userProfile = readUserProfile(reply);
    return _userProfile != nullptr;
}

std::string userProfileFields(int pictureSize) {
    const std::string size = std::to_string(pictureSize);
    return "picture.type(square).width(" + size + ").height(" + size + "),first_name,last_name,name";
}

FacebookUserProfilePtr readUserProfile(JsonView entry) {
    if (!entry["id"].truthy()) {
        return nullptr;
    }
    const JsonView picture = entry["picture"]["data"];
    return std::make_shared<FacebookUserProfile>(FacebookUserProfile{
        .userId = textOf(entry["id"]),
        .firstName = textOf(entry["first_name"]),
        .lastName = textOf(entry["last_name"]),
        .name = textOf(entry["name"]),
        .pictureUrl = picture["is_silhouette"].truthy() ? "" : textOf(picture["url"]),
    });
}
