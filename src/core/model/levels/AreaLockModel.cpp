#include "model/levels/AreaLockModel.h"

#include "actions/InstantAction.h"
#include "model/levels/AreaModel.h"
#include "model/levels/AreasLocksModel.h"
#include "model/levels/LevelId.h"
#include "model/social/SocialActionsModel.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/Clock.h"
#include "util/ErrorFactory.h"

#include <cmath>

namespace {

// Under the number of its first level, counted from 1.
const SocialActionVO& recordOf(const AreaModel& area, const std::string& typeName, AreasLocksModel& locks) {
    const int levelNumber = area.firstLevel().id().levelGlobalIndex() + 1;
    return locks.socialActions.getSocialAction(typeName, std::to_string(levelNumber));
}

} // namespace

AreaLockModel::AreaLockModel(const AreaModel& area, const UnlockRequirements& requirements, AreasLocksModel& locks)
    : _area(area), _requirements(requirements), _locks(locks), _record(recordOf(area, requirements.typeName, locks)) {
    locks.socialActions.actionChangedDelegate.addFunction<&AreaLockModel::socialAction_changedHandler>(this);
    locks.changedDelegate.addFunction<&AreaLockModel::update>(this);
    Clock::changeDelegate().addFunction<&AreaLockModel::clock_changedHandler>(this);
    area.firstLevel().passedDelegate.addFunction<&AreaLockModel::update>(this); // on another device
}

bool AreaLockModel::active() const { return _activated || _record.startedAt || unlocked(); }

bool AreaLockModel::unlocked() const { return _area.firstLevel().passed() || unlockedWith(); }

std::optional<AreaUnlockType> AreaLockModel::unlockedWith() const {
    if (_record.collectedAt.value_or(0) <= 0) {
        return {};
    }
    // The record doesn't tell whether friends have opened it.
    return _unlockedWith.value_or(_record.purchasedCount > 0 ? AreaUnlockType::PURCHASE : AreaUnlockType::TIME);
}

std::optional<AreaUnlockType> AreaLockModel::canBeUnlockedWith() const {
    if (unlocked() || _isPurchaseBeingStored) {
        return {};
    }
    if (_record.purchasedCount > 0) {
        return AreaUnlockType::PURCHASE;
    }
    if (requiredFriendsCount() > 0 && friendsWhoHelped().size() >= requiredFriendsCount()) {
        return AreaUnlockType::FRIENDS;
    }
    if (unlockForFreeAt().value_or(INFINITY) <= Clock::time()) {
        return AreaUnlockType::TIME;
    }
    return {};
}

std::uint32_t AreaLockModel::unlockPrice() const {
    return _requirements.costs[std::min(friendsWhoHelped().size(), _requirements.costs.size() - 1)];
}

const std::vector<std::string>& AreaLockModel::friendsWhoHelped() const {
    return _locks.friendsWhoHelped(_area.index());
}

std::optional<double> AreaLockModel::unlockForFreeAt() const {
    if (unlocked() || !_requirements.unlockTimeout) {
        return {};
    }
    return _record.startedAt ? *_record.startedAt * 1000 + *_requirements.unlockTimeout : INFINITY;
}

void AreaLockModel::activate() {
    if (active() && !waitsTooLong()) {
        return;
    }
    _activated = true;
    if (_requirements.unlockTimeout) {
        _locks.socialActions.startSocialAction(_record);
    } else {
        changedDelegate.call(*this);
    }
}

std::shared_ptr<AbstractAction> AreaLockModel::purchaseUnlock() {
    if (unlocked() || canBeUnlockedWith() || _isPurchaseBeingStored) {
        return create<InstantAction>(false, "The lock needs no purchase!");
    }
    const auto friends = static_cast<std::uint32_t>(friendsWhoHelped().size());
    const std::uint32_t missingHelp = requiredFriendsCount() > friends ? requiredFriendsCount() - friends : 1;
    _isPurchaseBeingStored = true;
    const auto purchase = _locks.socialActions.purchaseSocialAction(_record, missingHelp, unlockPrice());
    purchase->triggerOnComplete(lifetime(), [this] {
        _isPurchaseBeingStored = false;
        update();
    });
    return purchase;
}

std::shared_ptr<AbstractAction> AreaLockModel::unlock() {
    const auto way = canBeUnlockedWith();
    if (!way) {
        ErrorFactory::reportError(this, "Lock can't be unlocked!");
        return create<InstantAction>(false, "Lock can't be unlocked!");
    }
    _unlockedWith = way;
    return _locks.socialActions.collectSocialAction(_record);
}

bool AreaLockModel::waitsTooLong() const {
    constexpr double SECOND = 1000; // which is as exactly as the record counts
    return !unlocked() && _record.startedAt.value_or(0) * 1000 > Clock::time() + SECOND;
}

void AreaLockModel::socialAction_changedHandler(const SocialActionVO& action) {
    if (&action == &_record) {
        update();
    }
}

void AreaLockModel::clock_changedHandler() {
    if (waitsTooLong()) {
        activate();
    }
    update();
}

// Timers may fire late, after a sleep: the clock decides.
void AreaLockModel::update() {
    Timers& timers = single<EventLoop>().timers();
    timers.cancel(_freeUnlockTimer);
    const double timeLeft = unlockForFreeAt().value_or(INFINITY) - Clock::time();
    if (timeLeft > 0 && std::isfinite(timeLeft)) {
        _freeUnlockTimer = timers.once(Timers::Delay(timeLeft), Callback<>::to<&AreaLockModel::update>(this));
    }
    changedDelegate.call(*this);
}
