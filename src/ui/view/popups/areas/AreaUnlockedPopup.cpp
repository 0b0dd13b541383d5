/*
 * Tells the player that a lock can be opened, and opens it on either button. OK performs the share
 * action first, if there is one, then takes the same path as the close button: unlock, then send
 * the close signal.
 */
#include "view/popups/areas/AreaUnlockedPopup.h"

#include "actions/AbstractAction.h"
#include "assets/Assets.h"
#include "model/levels/AreaLockModel.h"

AreaUnlockedPopup::AreaUnlockedPopup(AreaLockModel& lock, std::shared_ptr<AbstractAction> shareAction)
    : AreaActivatePopup(lock.area(), Assets::strings().common.areaUnlockedPopupDescription,
          shareAction ? ButtonStyle::BLUE_BIG_BUTTON : ButtonStyle::GREEN_BIG_BUTTON,
          shareAction ? Assets::strings().common.buttons.shareLabel : Assets::strings().common.buttons.continueLabel),
      _lock(lock), _shareAction(std::move(shareAction)) {
    lock.changedDelegate.addFunction<&AreaUnlockedPopup::lock_changedHandler>(this);
}

void AreaUnlockedPopup::internalOkButtonHandler() {
    if (_shareAction) {
        _shareAction->perform();
    }
    internalCloseButtonHandler();
}

void AreaUnlockedPopup::internalCloseButtonHandler() {
    if (_lock.canBeUnlockedWith()) { // else it has been opened by an earlier tap
        _lock.unlock();
    }
    sendCloseSignal();
}

// A lock opened elsewhere while the popup is up closes it too. A change that leaves the lock
// closed keeps it up.
void AreaUnlockedPopup::lock_changedHandler() {
    if (_lock.unlocked()) {
        sendCloseSignal();
    }
}
