#include "model/dailyreward/DailyRewardsModel.h"

#include "actions/InstantAction.h"
#include "model/inventory/InventoryModel.h"
#include "model/properties/PropertiesModel.h"
#include "runtime/Numbers.h"
#include "runtime/Random.h"
#include "runtime/Single.h"
#include "service/backend/BackendService.h"
#include "service/backend/FreeSpinBackendAction.h"
#include "service/db/DBService.h"
#include "util/Clock.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {

constexpr auto PRIZE_PROPERTY = "dailyReward";
constexpr double RETRY_DELAY = 180'000;

} // namespace

DailyRewardsModel::DailyRewardsModel(
    DBService& db, PropertiesModel& properties, InventoryModel& inventory, BackendService& backend)
    : _db(db), _properties(properties), _inventory(inventory), _backend(backend) {
    properties.callWhenReady<&DailyRewardsModel::readStoredPrize>(this);
    Clock::changeDelegate().addFunction<&DailyRewardsModel::checkForNextReward>(this);
}

void DailyRewardsModel::init(JsonView wheelData) {
    for (const JsonView row : wheelData["wheelData"].elements()) {
        const auto reward = readReward(row);
        if (!reward || !row["freeWeight"].present()) {
            ErrorFactory::reportError(this, "Broken prize", row["type"].text(), row["key"].text());
        }
        if (reward) {
            _rows.push_back({*reward, row["freeWeight"].uint32()});
        }
    }
    checkForNextReward();
}

void DailyRewardsModel::setNextWheelAvailableAt(double time) {
    _nextRewardTime = time;
    if (_prize && !_prize->won && time > _prize->dueTime) {
        _prize->won = true;
        _db.perform({writePrize(_prize)});
        Log::i(this, "Daily reward successfully obtained.");
        changedDelegate.call(*this);
    }
    checkForNextReward();
}

std::vector<RewardVO> DailyRewardsModel::possibleRewards() const {
    std::vector<RewardVO> rewards;
    std::ranges::transform(_rows, std::back_inserter(rewards), &Row::reward);
    return rewards;
}

std::shared_ptr<AbstractAction> DailyRewardsModel::collectReward() {
    if (!hasCollectibleReward() || _isCollecting) {
        return create<InstantAction>(false, "No daily reward waits!");
    }
    _isCollecting = true;
    const auto action = _inventory.grant(_prize->reward.grant(), "dailyReward", {writePrize({})});
    action->triggerOnComplete(lifetime(), [this](const AbstractAction& storing) {
        _isCollecting = false;
        if (storing.success()) {
            _prize.reset();
            checkForNextReward();
        }
    });
    return action;
}

void DailyRewardsModel::readStoredPrize() {
    const JsonTree stored = parseJson(_properties.getProperty(PRIZE_PROPERTY).value_or(""));
    if (const auto reward = readReward(JsonView(stored)["reward"]); stored && stored->is_object() && reward) {
        _prize = {*reward, JsonView(stored)["dueTime"].real(), JsonView(stored)["won"].isTrue()};
    }
    setReady();
    if (_nextRewardTime) { // the server was faster
        setNextWheelAvailableAt(*_nextRewardTime);
    }
}

void DailyRewardsModel::checkForNextReward() {
    const double now = Clock::time();
    if (!ready() || _db.inMemory() || !_nextRewardTime || _rows.empty() || _isClaiming || hasCollectibleReward()) {
        return;
    }
    const double due = std::max(*_nextRewardTime, std::min(_retryTime, now + RETRY_DELAY));
    if (due < now) {
        claimReward();
    } else {
        _timer.start(due);
    }
}

void DailyRewardsModel::claimReward() {
    _isClaiming = true;
    if (!_prize) {
        _prize = {drawPrize(), *_nextRewardTime};
    }
    _db.perform({writePrize(_prize)})->triggerOnComplete(lifetime(), [this](const AbstractAction& storing) {
        if (storing.success() && _backend.ready()) {
            _backend.wheelOfFortuneFreeSpin()->triggerOnComplete<&DailyRewardsModel::spin_completeHandler>(this);
            return;
        }
        _isClaiming = false;
        _retryTime = Clock::time() + RETRY_DELAY;
        checkForNextReward();
    });
}

void DailyRewardsModel::spin_completeHandler(const FreeSpinBackendAction& action) {
    _isClaiming = false;
    _retryTime = Clock::time() + RETRY_DELAY;
    if (action.success()) {
        setNextWheelAvailableAt(action.nextWheelAvailableAt() * 1000.0);
    } else {
        Log::w(this, "Failed to retrieve daily reward!", action.errorMessage());
        checkForNextReward();
    }
}

// The first row has one chance more than its weight, the last one less.
RewardVO DailyRewardsModel::drawPrize() const {
    std::uint32_t total = 0;
    for (const Row& row : _rows) {
        total += row.weight;
    }
    const auto number = toUint32(single<IRandom>().next() * total);
    std::uint32_t sum = 0;
    for (const Row& row : _rows) {
        sum += row.weight;
        if (sum >= number) {
            return row.reward;
        }
    }
    return _rows.back().reward;
}

SqlStatement DailyRewardsModel::writePrize(const std::optional<Prize>& prize) const {
    const Json stored =
        prize ? Json{{"reward", writeReward(prize->reward)}, {"dueTime", prize->dueTime}, {"won", prize->won}}
              : Json();
    return _db.properties.setProperty(PRIZE_PROPERTY, writeJson(stored));
}
