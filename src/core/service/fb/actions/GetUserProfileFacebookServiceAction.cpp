/*
 * Reads the player's own profile. The list of fields and the reader of an entry are free
 * functions, because the reading of friends uses them too and both must agree on the fields.
 */
#include "service/fb/actions/GetUserProfileFacebookServiceAction.h"

HttpRequest GetUserProfileFacebookServiceAction::getRequest() const {
    HttpRequest request = AbstractFacebookServiceAction::getRequest();
    // The shared list doesn't name the id, so it is added here; readUserProfile() rejects an entry
    // without one.
    request.fields.insert({{"fields", userProfileFields(_pictureSize) + ",id"}, {"limit", "50"}});
    return request;
}

bool GetUserProfileFacebookServiceAction::readReply(JsonView reply) {
    _userProfile = readUserProfile(reply);
    return _userProfile != nullptr;
}

std::string userProfileFields(int pictureSize) {
    const std::string size = std::to_string(pictureSize);
    // A size of 100 gives "picture.type(square).width(100).height(100)" and then the names.
    return "picture.type(square).width(" + size + ").height(" + size + "),first_name,last_name,name";
}

FacebookUserProfilePtr readUserProfile(JsonView entry) {
    if (!entry["id"].truthy()) {
        return nullptr;
    }
    const JsonView picture = entry["picture"]["data"];
    // The silhouette is what the network shows for people without a picture, so its address is
    // dropped.
    return std::make_shared<FacebookUserProfile>(FacebookUserProfile{
        .userId = entry["id"].textOr(""),
        .firstName = entry["first_name"].textOr(""),
        .lastName = entry["last_name"].textOr(""),
        .name = entry["name"].textOr(""),
        .pictureUrl = picture["is_silhouette"].truthy() ? "" : picture["url"].textOr(""),
    });
}
