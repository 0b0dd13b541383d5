#pragma once

#include "view/components/social/AbstractActionRequiredView.h"

class FacebookModel;
class LevelsModel;

// For a player who is connected, but keeps his friends to himself.
class FriendsPermissionRequiredView : public AbstractActionRequiredView {
public:
    FriendsPermissionRequiredView(FacebookModel& facebook, const LevelsModel& levels);

    bool isRequired() const override;

protected:
    void buttonHandler() override;

private:
    FacebookModel& _facebook;
    const LevelsModel& _levels;
};
