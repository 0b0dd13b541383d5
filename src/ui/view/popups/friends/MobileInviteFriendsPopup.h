#pragma once

#include "view/popups/AbstractStylePopup.h"

class FacebookModel;
class LevelsModel;

// Invites friends by the social network's own dialog, for a player who isn't connected. It closes with the dialog.
class MobileInviteFriendsPopup : public AbstractStylePopup {
public:
    MobileInviteFriendsPopup(FacebookModel& facebook, const LevelsModel& levels);

protected:
    void internalOkButtonHandler() override;
    void internalCloseButtonHandler() override;

private:
    void addPicture();
    void pulse();
    void trackUi(const std::string& action) const;

    FacebookModel& _facebook;
    const LevelsModel& _levels;
    std::shared_ptr<Button> _picture;
};
