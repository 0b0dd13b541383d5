#include "model/inventory/currency/CurrencyModel.h"

#include "actions/InstantAction.h"
#include "model/checkpoints/CheckpointsModel.h"
#include "tracking/ActionsTracker.h"
#include "util/ErrorFactory.h"

#include <algorithm>
#include <numeric>

namespace {

constexpr auto IS_PAYER_CHECKPOINT = "isPayer";
constexpr int LARGEST_GIFT = 20; // who once got more at a time counts as a payer

} // namespace

CurrencyModel::CurrencyModel(DBService& db, CheckpointsModel& checkpoints) : _db(db), _checkpoints(checkpoints) {
    db.callWhenReady<&CurrencyModel::db_readyHandler>(this);
    checkpoints.callWhenReady<&CurrencyModel::checkpoints_readyHandler>(this);
}

std::shared_ptr<AbstractAction> CurrencyModel::update(
    std::uint32_t amount, bool deduct, std::vector<SqlStatement> rows) {
    if (!ready()) {
        return create<InstantAction>(false, "Service is not ready!");
    }
    if (deduct && _amount < amount) {
        return create<InstantAction>(false, "Not enough currency!");
    }
    const bool givesInitialAmount = std::exchange(_owesInitialAmount, false);
    if (givesInitialAmount) {
        rows.push_back(_db.currency.addCurrencyTransaction(INITIAL_FREE_CURRENCY_AMOUNT));
    }
    const std::int64_t change = amount;
    rows.push_back(_db.currency.addCurrencyTransaction(deduct ? -change : change));
    const auto action = _db.perform(std::move(rows));
    action->triggerOnComplete(lifetime(), [this, amount, deduct, givesInitialAmount](const AbstractAction& storing) {
        if (givesInitialAmount && storing.success()) {
            setAmount(_amount + INITIAL_FREE_CURRENCY_AMOUNT);
        } else if (givesInitialAmount) {
            _owesInitialAmount = true;
        }
        if (storing.success() != deduct) { // a gift is stored, or a payment is not
            setAmount(_amount + amount);
        }
    });
    if (deduct) {
        setAmount(_amount - amount);
    }
    return action;
}

void CurrencyModel::notePurchase(std::uint32_t amount) {
    if (!_isPayer) {
        setPayer();
        ActionsTracker::trackAction(EconomyFirstPurchaseTrackingAction(amount));
    }
}

void CurrencyModel::db_readyHandler() {
    _db.currency.getCurrencyTransactions()->triggerOnComplete<&CurrencyModel::transactions_readHandler>(this);
}

void CurrencyModel::transactions_readHandler(const ReadDBAction<std::int64_t>& action) {
    if (!action.success()) {
        ErrorFactory::throwError(this, "Can't load currency amount!", action.errorMessage());
    }
    const auto& amounts = action.records();
    if (amounts.empty()) {
        giveInitialAmount();
        return;
    }
    _amount = std::accumulate(amounts.begin(), amounts.end(), std::int64_t(0));
    if (_amount < 0) {
        ErrorFactory::reportError(this, "Currency amount is less than zero!");
    }
    if (std::any_of(amounts.begin() + 1, amounts.end(), [](auto amount) { return amount > LARGEST_GIFT; })) {
        setPayer();
    }
    setReady();
}

void CurrencyModel::giveInitialAmount() {
    _db.perform({_db.currency.addCurrencyTransaction(INITIAL_FREE_CURRENCY_AMOUNT)})
        ->triggerOnComplete(lifetime(), [this](const AbstractAction& storing) {
            _owesInitialAmount = !storing.success();
            _amount = _owesInitialAmount ? 0 : INITIAL_FREE_CURRENCY_AMOUNT;
            setReady();
        });
}

void CurrencyModel::checkpoints_readyHandler() {
    if (_isPayer || _checkpoints.hasCheckpoint(IS_PAYER_CHECKPOINT)) {
        setPayer();
    }
}

void CurrencyModel::setAmount(std::int64_t amount) {
    _amount = amount;
    changedDelegate.call(*this);
}

void CurrencyModel::setPayer() {
    _isPayer = true;
    if (_checkpoints.ready()) {
        _checkpoints.addCheckpoint(IS_PAYER_CHECKPOINT);
    }
}
