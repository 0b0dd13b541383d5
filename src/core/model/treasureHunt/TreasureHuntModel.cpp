/*
 * Drives a cycle of hunt and pause. init waits for the levels and then for the database row, and
 * only after that does the model become ready. From there checkHunting decides everything: it
 * pays, ends or begins a hunt, and sets the timer that calls it again at the phase's end. Changes
 * of the clock and a finished award lead to it as well. While an award is being stored,
 * `_isAwarding` holds back other checks, because the award writes the same row.
 */
#include "model/treasureHunt/TreasureHuntModel.h"

#include "model/inventory/InventoryModel.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelsModel.h"
#include "runtime/Numbers.h"
#include "service/db/DBService.h"
#include "tracking/ActionsTracker.h"
#include "util/Clock.h"
#include "util/log/Log.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr std::uint32_t EARNED = 2; // as the database tells it

} // namespace

TreasureHuntModel::TreasureHuntModel(DBService& db, InventoryModel& inventory, LevelsModel& levels)
    : _db(db), _inventory(inventory), _levels(levels) {}

void TreasureHuntModel::init(JsonView file) {
    _config = readTreasureHuntConfig(file);
    _rewards = _config.rewards;
    if (_config.isOn) {
        _levels.callWhenReady<&TreasureHuntModel::levels_readyHandler>(this);
    }
}

bool TreasureHuntModel::isHuntingSuccessful() const {
    return std::ranges::all_of(_rewards, &TreasureHuntReward::earned);
}

// Rounded down, so 1500 ms count as 1 second and the last 999 ms as 0: a phase is over up to a
// second early. After the end the result is negative, which is why callers compare with <= 0. An
// end of 0 means that no phase was ever set.
int TreasureHuntModel::remainingSecondsToPhaseEnd() const {
    return _phaseEnd > 0 ? toInt32(std::floor((_phaseEnd - Clock::time()) / 1000)) : 0;
}

void TreasureHuntModel::levels_readyHandler() {
    _db.treasureHunt.getTreasureHuntInfo()->triggerOnComplete<&TreasureHuntModel::hunt_readHandler>(this);
}

void TreasureHuntModel::hunt_readHandler(const ReadDBAction<TreasureHuntDBVO>& action) {
    if (!action.success()) {
        return; // already told; this run has no hunt
    }
    if (!action.records().empty()) {
        const TreasureHuntDBVO& hunt = action.records().front();
        _id = hunt.id;
        // DISABLED and unknown numbers become NO_HUNTING, as checkNextHunt finds out afresh
        // whether the map has room. The phase's end is kept, so a pause still holds.
        _status = hunt.status <= static_cast<std::uint32_t>(TreasureHuntStatus::WAITING_NEXT_HUNT)
                      ? static_cast<TreasureHuntStatus>(hunt.status)
                      : TreasureHuntStatus::NO_HUNTING;
        _phaseEnd = hunt.endTime.value_or(0);
        // Older files don't know when it began: at the earliest so long before its end.
        const auto longest = std::ranges::max(_config.locations, {}, &TreasureHuntConfig::Location::length).length;
        // There is at least one location here, because init goes on only with a config that is on,
        // and reading switches it off without any. Taking the longest one puts the start too early
        // rather than too late; one too late could look to isClockSetBack like a clock set back.
        _phaseStart = hunt.startTime.value_or(_phaseEnd - longest);
        for (std::size_t i = 0; i < _rewards.size(); ++i) {
            _rewards[i].level = static_cast<int>(hunt.chests[i].levelId);
            _rewards[i].earned = hunt.chests[i].rewardEarnStatus == EARNED;
        }
    }
    // Added only now, so that no change of the clock is handled before the row has been read.
    Clock::changeDelegate().addFunction<&TreasureHuntModel::checkHunting>(this);
    setReady();
}

void TreasureHuntModel::checkHunting() {
    if (!ready() || _isAwarding || playerLevel() < _config.minimumCompletedLevel) {
        return;
    }
    if (_status == TreasureHuntStatus::HUNTING_IN_PROGRESS) {
        checkRunningHunt();
    }
    // Asked anew instead of with an else: if checkRunningHunt has just ended the hunt, this same
    // call also finds out whether another can follow. During an award the status is still
    // HUNTING_IN_PROGRESS, so nothing new begins.
    if (_status != TreasureHuntStatus::HUNTING_IN_PROGRESS) {
        checkNextHunt();
    }
    if (_status != TreasureHuntStatus::DISABLED) {
        _timer.start(_phaseEnd);
    }
}

// With `moveAhead` the answer is false even if a treasure was found, since it has left this level.
// It stays where it is during an award, whose copy of the treasures would overwrite the move when
// it is done.
bool TreasureHuntModel::chestAvailabilityForLevel(int levelGlobalIndex, bool moveAhead) {
    const auto chest = std::ranges::find(_rewards, levelGlobalIndex, &TreasureHuntReward::level);
    if (_status != TreasureHuntStatus::HUNTING_IN_PROGRESS || chest == _rewards.end()) {
        return false;
    }
    if (moveAhead && !_isAwarding) {
        ++chest->level;
        store();
    }
    return !moveAhead;
}

int TreasureHuntModel::playerLevel() const { return _levels.maxPlayerLevel().id().levelGlobalIndex(); }

int TreasureHuntModel::playerArea() const { return _levels.maxPlayerLevel().id().areaIndex() + 1; }

// What was reached in time is paid first, whatever ends the hunt.
void TreasureHuntModel::checkRunningHunt() {
    // The new state is worked out on a copy, and `_rewards` stays at what has been paid. With the
    // player on 50 and treasures at 45, 50 and 60, of which the first is paid, the copy counts 2
    // earned against 1, so the second is awarded. A flag once set stays set, even if the
    // treasure's level changes.
    Rewards rewards = _rewards;
    for (TreasureHuntReward& reward : rewards) {
        reward.earned |= reward.level <= playerLevel();
    }
    const auto earned = [](const Rewards& all) { return std::ranges::count_if(all, &TreasureHuntReward::earned); };
    if (earned(rewards) > earned(_rewards)) {
        award(std::move(rewards));
    } else if (isHuntingSuccessful() || remainingSecondsToPhaseEnd() <= 0 || isClockSetBack()) {
        endHunt();
    }
}

// The clock may have been a little fast when the hunt began.
bool TreasureHuntModel::isClockSetBack() const {
    constexpr double TOLERANCE = 3'600'000;
    // With a start at 12:00, a clock at 11:30 is tolerated, while one at 10:59 ends the hunt.
    return _phaseStart > Clock::time() + TOLERANCE;
}

void TreasureHuntModel::award(Rewards rewards) {
    InventoryGrant grant;
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        // Only what is earned in the new state and not in the old is paid, so an earlier treasure
        // isn't granted twice.
        if (rewards[i].earned != _rewards[i].earned) {
            grant.coins += rewards[i].coins;
            grant.items.push_back({rewards[i].booster, 1});
        }
    }
    // Set before the grant is asked for: if that completed at once, setting it afterwards would
    // block all later checks.
    _isAwarding = true;
    const auto action = _inventory.grant(grant, "treasureHunt", {_db.treasureHunt.updateTreasureHunt(row(rewards))});
    action->triggerOnComplete(lifetime(), [this, rewards](const AbstractAction& storing) {
        _isAwarding = false;
        if (!storing.success()) {
            // `_rewards` is unchanged here, so the next check finds the same treasures unpaid and
            // tries again.
            _timer.start(Clock::time() + 60'000); // when the disk may have room
            return;
        }
        // Taken over before the listeners are called, so that getAllRewards already shows them the
        // new flags.
        const Rewards before = std::exchange(_rewards, rewards);
        // The area in which the hunt began, which the player may have left by now.
        const int area = LevelId::getLevelIdByLevelGlobalIndex(_config.startLevel(_rewards))->areaIndex() + 1;
        for (std::size_t i = 0; i < _rewards.size(); ++i) {
            if (_rewards[i].earned != before[i].earned) {
                ActionsTracker::trackAction(TreasureHuntRewardClaimedTrackingAction(area, _rewards[i].level + 1));
                huntingRewardEarnedDelegate.call(_rewards[i]);
            }
        }
        // If that was the last treasure, this check ends the hunt; if time has run out, it does so
        // too.
        checkHunting();
    });
}

// The order matters. The times are set first, so that listeners to the new status see the pause's
// end. The treasures are reset only after they were told, and the row is stored last to hold all
// of it.
void TreasureHuntModel::endHunt() {
    _phaseStart = Clock::time();
    _phaseEnd = _phaseStart + _config.coolDown;
    changeStatus(TreasureHuntStatus::WAITING_NEXT_HUNT);
    _rewards = _config.rewards;
    store();
}

const TreasureHuntConfig::Location* TreasureHuntModel::nextLocation() const {
    const auto* location = _config.locationFor(playerArea());
    const int lastLevel = _levels.lastAvailableLevel().id().levelGlobalIndex();
    // The last treasure must lie on a level that is available: a player on 95 with a last distance
    // of 20 needs level 115.
    return location && playerLevel() + location->levels.back() <= lastLevel ? location : nullptr;
}

// Nobody waits for a hunt that never comes.
void TreasureHuntModel::checkNextHunt() {
    const auto* location = nextLocation();
    if (!location) {
        Log::i(this, "Treasure Hunting disabled!");
        changeStatus(TreasureHuntStatus::DISABLED);
        return;
    }
    // A longer pause was written while the clock was wrong. It must not begin anew with every start.
    if (const double latestEnd = Clock::time() + _config.coolDown; _phaseEnd > latestEnd) {
        _phaseEnd = latestEnd;
        store();
    }
    if (remainingSecondsToPhaseEnd() <= 0) {
        startHunt(*location);
    }
}

// The distances are added to the player's level of this moment: from 40, the distances 5, 10, 20
// give 45, 50, 60. Treasures and times are complete before changeStatus tells the listeners.
void TreasureHuntModel::startHunt(const TreasureHuntConfig::Location& location) {
    for (std::size_t i = 0; i < _rewards.size(); ++i) {
        _rewards[i].level = playerLevel() + location.levels[i];
        _rewards[i].earned = false;
    }
    _phaseStart = Clock::time();
    _phaseEnd = _phaseStart + location.length;
    ActionsTracker::trackAction(TreasureHuntActiveTrackingAction(playerArea()));
    changeStatus(TreasureHuntStatus::HUNTING_IN_PROGRESS);
    store();
}

void TreasureHuntModel::changeStatus(TreasureHuntStatus status) {
    // The status is already the new one when listeners run. Setting the same one again is silent,
    // so repeated checks of a disabled hunt don't tell them anew.
    if (std::exchange(_status, status) != status) {
        changedDelegate.call(*this);
    }
}

// Takes the treasures as a parameter because award writes a state that `_rewards` doesn't have
// yet.
TreasureHuntDBVO TreasureHuntModel::row(const Rewards& rewards) const {
    TreasureHuntDBVO hunt{_id, static_cast<std::uint32_t>(_status), _phaseStart, _phaseEnd, {}};
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        hunt.chests[i] = {static_cast<std::uint32_t>(rewards[i].level), rewards[i].earned ? EARNED : 0};
    }
    return hunt;
}

void TreasureHuntModel::store() { _db.keep({_db.treasureHunt.updateTreasureHunt(row(_rewards))}); }
