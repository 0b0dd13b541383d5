#pragma once

#include "service/fb/actions/AbstractFacebookServiceAction.h"
#include "service/fb/vo/FacebookUserProfile.h"

// Reads who the player is.
class GetUserProfileFacebookServiceAction : public AbstractFacebookServiceAction {
public:
    GetUserProfileFacebookServiceAction(std::string accessToken, int pictureSize)
        : AbstractFacebookServiceAction("me", std::move(accessToken)), _pictureSize(pictureSize) {}

    const FacebookUserProfilePtr& userProfile() const { return _userProfile; } // none after a failure

protected:
    HttpRequest getRequest() const override;
    bool readReply(JsonView reply) override;

private:
    int _pictureSize;
    FacebookUserProfilePtr _userProfile;
};

// What to ask for of each person, with a square picture of so many pixels.
std::string userProfileFields(int pictureSize);

// None for an entry without an id.
FacebookUserProfilePtr readUserProfile(JsonView entry);
