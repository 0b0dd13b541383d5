#pragma once

#include "runtime/Disposable.h"
#include "util/RetryTimer.h"
#include "util/delegate/Delegate.h"

#include <cstdint>

class CurrencyModel;
class DBService;
class PropertiesModel;

// Coins for connecting the game with the social network, once for each installation: its own record decides. Nobody
// else can, since a server whose answer was lost doesn't know the device as a new one any more.
class FBConnectRewardModel : public Disposable {
public:
    FBConnectRewardModel(DBService& db, PropertiesModel& properties, CurrencyModel& currency)
        : _db(db), _properties(properties), _currency(currency) {}

    // The player has got the coins.
    Delegate<> grantRewardSuccessDelegate;

    // Told once, when the packaged data has been loaded.
    void setFbConnectCoinRewardAmount(std::uint32_t amount) { _amount = amount; }
    std::uint32_t fbConnectCoinRewardAmount() const { return _amount; }

    bool isGranted() const;

    // After every registration. What can't be stored is tried again.
    void grantReward();

private:
    void pay();

    DBService& _db;
    PropertiesModel& _properties;
    CurrencyModel& _currency;
    std::uint32_t _amount = 0;
    bool _isPaid = false; // since this start
    bool _isPaying = false;
    RetryTimer _retryTimer{Callback<>::to<&FBConnectRewardModel::pay>(this)};
};
