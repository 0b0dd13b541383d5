/*
 * Pays the coins once the properties are ready, and hands the mark that they are granted to the
 * same currency update. The mark and two flags keep a repeated call from paying twice, and a
 * failed update starts a timer that leads back to the payment.
 */
#include "model/facebook/FBConnectRewardModel.h"

#include "model/inventory/currency/CurrencyModel.h"
#include "model/properties/PropertiesModel.h"

namespace {

constexpr auto FACEBOOK_REWARD_STATUS_PROPERTY = "facebookRewardStatus";
constexpr auto GRANTED = "granted";

} // namespace

bool FBConnectRewardModel::isGranted() const {
    return _isPaid || _properties.getProperty(FACEBOOK_REWARD_STATUS_PROPERTY) == GRANTED;
}

void FBConnectRewardModel::grantReward() { _properties.callWhenReady<&FBConnectRewardModel::pay>(this); }

void FBConnectRewardModel::pay() {
    if (_amount == 0 || isGranted() || _isPaying) {
        return;
    }
    // Set before the update starts, so that another registration or the timer can't begin a second
    // payment meanwhile.
    _isPaying = true;
    _currency.update(_amount, false, {_db.properties.setProperty(FACEBOOK_REWARD_STATUS_PROPERTY, GRANTED)})
        ->triggerOnComplete(lifetime(), [this](const AbstractAction& storing) {
            _isPaying = false;
            _isPaid = storing.success();
            if (_isPaid) {
                grantRewardSuccessDelegate.call();
            } else {
                _retryTimer.start();
            }
        });
}
