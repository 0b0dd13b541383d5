#include "model/facebook/FBConnectRewardModel.h"

#include "model/facebook/FacebookModel.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "model/properties/PropertiesModel.h"

namespace {

constexpr auto FACEBOOK_REWARD_STATUS_PROPERTY = "facebookRewardStatus";

// From one to the next.
constexpr auto DUE = "due"; // the player has connected, and the server hasn't decided
constexpr auto PROMISED = "promised"; // the server says so only once
constexpr auto GRANTED = "granted";

} // namespace

FBConnectRewardModel::FBConnectRewardModel(
    DBService& db, PropertiesModel& properties, CurrencyModel& currency, FacebookModel& facebook)
    : _db(db), _properties(properties), _currency(currency), _facebook(facebook) {
    properties.callWhenReady<&FBConnectRewardModel::properties_readyHandler>(this);
    facebook.connectedStateChangedDelegate.addFunction<&FBConnectRewardModel::facebook_connectedStateChangedHandler>(
        this);
}

void FBConnectRewardModel::setFbConnectCoinRewardAmount(std::uint32_t amount) {
    _amount = amount;
    pay();
}

bool FBConnectRewardModel::isGranted() const { return _status == GRANTED; }

void FBConnectRewardModel::grantReward(bool isNewDeviceType) {
    if (_status == DUE) {
        setStatus(isNewDeviceType ? PROMISED : GRANTED);
    }
    pay();
}

void FBConnectRewardModel::properties_readyHandler() {
    _status = _properties.getProperty(FACEBOOK_REWARD_STATUS_PROPERTY).value_or(_status);
}

// A login that is left from an earlier start is told before one of the models is ready.
void FBConnectRewardModel::facebook_connectedStateChangedHandler() {
    if (_properties.ready() && _facebook.ready() && _facebook.connected() && _status.empty()) {
        setStatus(DUE);
    }
}

void FBConnectRewardModel::setStatus(const std::string& status) {
    _status = status;
    _properties.setProperty(FACEBOOK_REWARD_STATUS_PROPERTY, status);
}

void FBConnectRewardModel::pay() {
    if (_status != PROMISED || _amount == 0 || _isPaying) {
        return;
    }
    _isPaying = true;
    _currency.update(_amount, false, {_db.properties.setProperty(FACEBOOK_REWARD_STATUS_PROPERTY, GRANTED)})
        ->triggerOnComplete(lifetime(), [this](const AbstractAction& storing) {
            _isPaying = false;
            if (storing.success()) {
                _status = GRANTED;
                grantRewardSuccessDelegate.call();
            }
        });
}
