#pragma once

#include "view/components/social/AbstractActionRequiredView.h"

class FacebookModel;

// For a player who is connected, but keeps his friends to himself.
class FriendsPermissionRequiredView : public AbstractActionRequiredView {
public:
    explicit FriendsPermissionRequiredView(FacebookModel& facebook);

protected:
    void buttonHandler() override;

private:
    FacebookModel& _facebook;
};
