#pragma once

#include "model/AbstractDelayedModel.h"
#include "model/inventory/RewardVO.h"
#include "util/ClockTimer.h"

class AbstractAction;
class BackendService;
class DBService;
class FreeSpinBackendAction;
class InventoryModel;
class PropertiesModel;
struct SqlStatement;

// A chest each day. The server says when the next one is due; its prize is drawn here, and stored before the server is
// asked. It is won as soon as the server names a later time, even if its answer to this game got lost, and then it
// waits until it is collected.
class DailyRewardsModel : public AbstractDelayedModel {
public:
    DailyRewardsModel(DBService& db, PropertiesModel& properties, InventoryModel& inventory, BackendService& backend);

    // Told once, when the packaged data has been loaded.
    void init(JsonView wheelData);

    // From the registration, in milliseconds.
    void setNextWheelAvailableAt(double time);

    bool hasCollectibleReward() const { return _prize && _prize->won; }
    const RewardVO& collectibleReward() const { return _prize->reward; }
    // The prizes that a chest may hold.
    std::vector<RewardVO> possibleRewards() const;

    // Gives the player what he has won. If it can't be stored, it goes on waiting.
    std::shared_ptr<AbstractAction> collectReward();

private:
    struct Row {
        RewardVO reward;
        std::uint32_t weight;
    };
    struct Prize {
        RewardVO reward;
        double dueTime; // of the chest that it is in
        bool won = false;
    };

    void readStoredPrize();
    void checkForNextReward();
    void claimReward();
    void spin_completeHandler(const FreeSpinBackendAction& action);
    RewardVO drawPrize() const;
    SqlStatement writePrize(const std::optional<Prize>& prize) const;

    DBService& _db;
    PropertiesModel& _properties;
    InventoryModel& _inventory;
    BackendService& _backend;
    std::vector<Row> _rows;
    std::optional<double> _nextRewardTime;
    std::optional<Prize> _prize;
    bool _isClaiming = false;
    bool _isCollecting = false;
    double _retryTime = 0;
    ClockTimer _timer{Callback<>::to<&DailyRewardsModel::checkForNextReward>(this)};
};
