#pragma once

#include "model/levels/AreaModel.h"
#include "runtime/Numbers.h"
#include "tracking/ActionsTrackerHelperStorage.h"
#include "tracking/TrackingAction.h"
#include "util/Clock.h"

// What the player does at a locked gate. The area before it is the one that is named.
struct LevelsAreaUnlockUiTrackingAction : UiTrackingAction {
    LevelsAreaUnlockUiTrackingAction(const std::string& action, const AreaLockModel& lock)
        : UiTrackingAction{"levels_area_unlock_ui", "Levels", "Area_Unlock_UI",
              action + "_" + std::to_string(lock.area().index()), secondsUntil(lock.unlockForFreeAt())} {}

    static std::string secondsUntil(std::optional<double> time) {
        return std::to_string(time ? toInt32((*time - Clock::time()) / 1000) : 0);
    }
};

// An area is open, so long before it would have opened by itself.
struct LevelsAreaUnlockedTrackingAction : UiTrackingAction {
    LevelsAreaUnlockedTrackingAction(const AreaLockModel& lock, std::optional<double> unlockForFreeAt)
        : UiTrackingAction{"levels_area_unlocked", "Levels", "Area_Unlocked",
              util::sprintf("area_unlocked_%d_%s_%s", lock.area().index() + 1, ActionsTrackerHelperStorage::dsi(),
                  *lock.unlockedWith()),
              LevelsAreaUnlockUiTrackingAction::secondsUntil(unlockForFreeAt)} {}
};
