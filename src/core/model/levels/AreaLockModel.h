#pragma once

#include "model/AbstractModel.h"
#include "model/levels/AreaUnlockType.h"
#include "model/levels/LevelDefinition.h"
#include "runtime/Timers.h"

class AbstractAction;
class AreaModel;
class AreasLocksModel;
struct SocialActionVO;

// Keeps an area closed until it has been bought, enough friends have helped, or its time has come, and the player then
// opens it. A lock is inactive until he reaches the area. What happened to it is on record, and all else follows from
// that record and the clock.
class AreaLockModel : public AbstractModel {
public:
    AreaLockModel(const AreaModel& area, const UnlockRequirements& requirements, AreasLocksModel& locks);

    const AreaModel& area() const { return _area; }
    const std::string& typeName() const { return _requirements.typeName; }

    bool active() const; // the player has reached the area
    bool unlocked() const;
    std::optional<AreaUnlockType> unlockedWith() const;
    std::optional<AreaUnlockType> canBeUnlockedWith() const; // now
    bool waits() const { return !unlocked() && !canBeUnlockedWith(); } // for coins, friends or its time

    std::uint32_t unlockPrice() const; // the more friends have helped, the less
    std::uint32_t requiredFriendsCount() const { return _requirements.requiredFriendsCount; }
    const std::vector<std::string>& friendsWhoHelped() const; // their user ids

    // When it may be opened for free, in milliseconds: never is infinitely far. None where time doesn't count.
    std::optional<double> unlockForFreeAt() const;

    // When the player has reached the area. A wait that began while the clock was wrong begins anew.
    void activate();
    // Buys the help that is missing. From then on it can be unlocked.
    std::shared_ptr<AbstractAction> purchaseUnlock();
    std::shared_ptr<AbstractAction> unlock();

private:
    bool waitsTooLong() const;
    void socialAction_changedHandler(const SocialActionVO& action);
    void clock_changedHandler();
    void update();

    const AreaModel& _area;
    UnlockRequirements _requirements;
    AreasLocksModel& _locks;
    const SocialActionVO& _record;
    bool _activated = false; // a lock that doesn't open by time has no record of it
    bool _isPurchaseBeingStored = false;
    std::optional<AreaUnlockType> _unlockedWith; // since this start of the game
    TimerId _freeUnlockTimer;
};
