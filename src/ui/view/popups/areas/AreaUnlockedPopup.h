#pragma once

#include "view/popups/areas/AreaActivatePopup.h"

class AbstractAction;
class AreaLockModel;

// A lock is ready to be opened: either button does it. The popup closes when it is open.
class AreaUnlockedPopup : public AreaActivatePopup {
public:
    // With an action that shares the news, the player is asked to do so.
    explicit AreaUnlockedPopup(AreaLockModel& lock, std::shared_ptr<AbstractAction> shareAction = {});

protected:
    void internalOkButtonHandler() override;
    void internalCloseButtonHandler() override;

private:
    void lock_changedHandler();

    AreaLockModel& _lock;
    std::shared_ptr<AbstractAction> _shareAction; // may be none
};
