#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

#include <cstdint>
#include <string>

class CurrencyModel;
class DBService;
class FacebookModel;
class PropertiesModel;

// Coins for connecting the game with the social network, once. The server decides with the next registration: only a
// device that is new to it is paid. Until that is settled the reward stays due, also over a restart.
class FBConnectRewardModel : public Disposable {
public:
    FBConnectRewardModel(
        DBService& db, PropertiesModel& properties, CurrencyModel& currency, FacebookModel& facebook);

    // The player has got the coins.
    Delegate<> grantRewardSuccessDelegate;

    // Told once, when the packaged data has been loaded.
    void setFbConnectCoinRewardAmount(std::uint32_t amount);
    std::uint32_t fbConnectCoinRewardAmount() const { return _amount; }

    bool isGranted() const; // or refused: there is nothing more to promise

    // After every registration.
    void grantReward(bool isNewDeviceType);

private:
    void properties_readyHandler();
    void facebook_connectedStateChangedHandler();
    void setStatus(const std::string& status);
    void pay();

    DBService& _db;
    PropertiesModel& _properties;
    CurrencyModel& _currency;
    FacebookModel& _facebook;
    std::uint32_t _amount = 0;
    std::string _status;
    bool _isPaying = false;
};
