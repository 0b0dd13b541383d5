#pragma once

#include "model/AbstractDelayedModel.h"
#include "model/treasureHunt/TreasureHuntConfig.h"
#include "util/ClockTimer.h"

class DBService;
class InventoryModel;
class LevelsModel;
struct TreasureHuntDBVO;
template <class Record>
class ReadDBAction;

enum class TreasureHuntStatus {
    NO_HUNTING, // there was none yet
    HUNTING_IN_PROGRESS,
    WAITING_NEXT_HUNT,
    DISABLED, // the map ends before the last treasure would lie
};

// Three treasures on levels ahead of the player. Each one that he reaches in time is his at once; then there is
// a pause until the next hunt. A hunt that the data file switches off is never ready.
class TreasureHuntModel : public AbstractDelayedModel {
public:
    using Rewards = std::array<TreasureHuntReward, 3>;

    TreasureHuntModel(DBService& db, InventoryModel& inventory, LevelsModel& levels);

    Delegate<const TreasureHuntReward&> huntingRewardEarnedDelegate;
    // changedDelegate tells of a new status. At a hunt's end the treasures are still those of that hunt.

    // Told once, when the packaged data has been loaded.
    void init(JsonView file);

    TreasureHuntStatus status() const { return _status; }
    const Rewards& getAllRewards() const { return _rewards; }
    bool isHuntingSuccessful() const;
    double phaseEnd() const { return _phaseEnd; } // of the hunt or the pause, in milliseconds
    int remainingSecondsToPhaseEnd() const;
    bool hasNextHunt() const { return nextLocation() != nullptr; } // as far as the player has come by now

    // Pays for what was reached, ends a hunt, or begins one. Whenever the map is shown.
    void checkHunting();

    // Whether a treasure lies on the level. From a level that can't take one it moves to the next.
    bool chestAvailabilityForLevel(int levelGlobalIndex, bool moveAhead);

private:
    void levels_readyHandler();
    void hunt_readHandler(const ReadDBAction<TreasureHuntDBVO>& action);

    int playerLevel() const; // a global index
    int playerArea() const; // from 1
    void checkRunningHunt();
    bool isClockSetBack() const;
    void award(Rewards rewards);
    void endHunt();
    const TreasureHuntConfig::Location* nextLocation() const; // none when the map can't hold it
    void checkNextHunt();
    void startHunt(const TreasureHuntConfig::Location& location);

    void changeStatus(TreasureHuntStatus status);
    TreasureHuntDBVO row(const Rewards& rewards) const;
    void store();

    DBService& _db;
    InventoryModel& _inventory;
    LevelsModel& _levels;
    TreasureHuntConfig _config;
    TreasureHuntStatus _status = TreasureHuntStatus::NO_HUNTING;
    std::uint32_t _id = 0;
    double _phaseStart = 0; // milliseconds
    double _phaseEnd = 0;
    Rewards _rewards;
    bool _isAwarding = false; // nothing else may write the row
    ClockTimer _timer{Callback<>::to<&TreasureHuntModel::checkHunting>(this)};
};
