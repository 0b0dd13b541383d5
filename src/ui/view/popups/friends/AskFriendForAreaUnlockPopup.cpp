/*
 * Sets up the friend selector to ask for help with a locked area. The request carries the global
 * index of the area's first level, and the description names how many friends are required.
 */
#include "view/popups/friends/AskFriendForAreaUnlockPopup.h"

#include "assets/Assets.h"
#include "model/levels/AreaModel.h"
#include "model/levels/LevelId.h"

// The area must have a lock, as it is dereferenced here and in the body.
AskFriendForAreaUnlockPopup::AskFriendForAreaUnlockPopup(
    const AreaModel& area, FriendsModel& friends, RequestsModel& requests, ComponentsFactory& factory)
    : AbstractFriendSelectorPopup(friends, requests, factory,
          {
              .type = RequestType::areaHelp(area.firstLevel().id().levelGlobalIndex()),
              .title = Assets::strings().common.popups.askFriendForAreaUnlockPopup.title,
              .description = Assets::strings().common.popups.askFriendForAreaUnlockPopup.getDescription(
                  area.lock()->requiredFriendsCount()),
              .buttonLabel = Assets::strings().common.buttons.askLabel,
          }) {
    // Once the lock no longer waits, help is pointless and the popup closes.
    area.lock()->changedDelegate.addFunction({lifetime(), [this](const AreaLockModel& lock) {
                                                  if (!lock.waits()) {
                                                      sendCloseSignal();
                                                  }
                                              }});
}
