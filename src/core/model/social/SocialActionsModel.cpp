/*
 * Keeps one record in memory for each pair of type and key, and changes it ahead of the database.
 * The three public changes each edit a copy, hand its statement over for storing and meet in
 * change, which updates the record and tells listeners. A counter of the changes still being
 * stored decides whether a reading may replace what is in memory. A failed change starts a new
 * reading, which brings the stored state back.
 */
#include "model/social/SocialActionsModel.h"

#include "model/inventory/currency/CurrencyModel.h"
#include "util/Clock.h"
#include "util/ErrorFactory.h"

SocialActionsModel::SocialActionsModel(DBService& db, CurrencyModel& currency) : _db(db), _currency(currency) {
    db.callWhenReady<&SocialActionsModel::readActions>(this);
}

const SocialActionVO& SocialActionsModel::getSocialAction(const std::string& type, const std::string& key) {
    // An existing record is left as it is, and only a missing one is created. The map keeps its
    // entries in place, so the reference outlasts later insertions.
    return _actions.try_emplace({type, key}, SocialActionVO{type, key, {}, {}, 0}).first->second;
}

std::shared_ptr<AbstractAction> SocialActionsModel::startSocialAction(const SocialActionVO& action) {
    SocialActionVO changed = action;
    changed.startedAt = Clock::time() / 1000;
    return change(changed, _db.perform({_db.socialActions.updateSocialAction(changed)}));
}

std::shared_ptr<AbstractAction> SocialActionsModel::collectSocialAction(const SocialActionVO& action) {
    SocialActionVO changed = action;
    changed.collectedAt = Clock::time() / 1000;
    return change(changed, _db.perform({_db.socialActions.updateSocialAction(changed)}));
}

std::shared_ptr<AbstractAction> SocialActionsModel::purchaseSocialAction(
    const SocialActionVO& action, std::uint32_t count, std::uint32_t price) {
    SocialActionVO changed = action;
    changed.purchasedCount = count;
    return change(changed, _currency.update(price, true, {_db.socialActions.updateSocialAction(changed)}));
}

void SocialActionsModel::readActions() {
    _db.socialActions.getSocialActions()->triggerOnComplete<&SocialActionsModel::actions_readHandler>(this);
}

void SocialActionsModel::actions_readHandler(const ReadDBAction<SocialActionVO>& action) {
    if (!action.success()) {
        ErrorFactory::throwError(this, "Can't get social actions!", action.errorMessage());
    }
    if (_changesBeingStored > 0) { // they came after this reading, which doesn't know them
        readActions();
        return;
    }
    // Records are emptied in place, not erased, because references to them have been given out.
    // What the database doesn't have thus ends as an empty record.
    for (auto& [id, record] : _actions) {
        record = {id.first, id.second, {}, {}, 0};
    }
    for (const SocialActionVO& stored : action.records()) {
        _actions[{stored.type, stored.key}] = stored;
    }
    for (const auto& [id, record] : _actions) {
        actionChangedDelegate.call(record);
    }
    if (!ready()) {
        setReady();
    }
}

std::shared_ptr<AbstractAction> SocialActionsModel::change(
    const SocialActionVO& changed, std::shared_ptr<AbstractAction> storing) {
    if (storing->complete()) { // the payment was refused
        return storing;
    }
    ++_changesBeingStored;
    storing->triggerOnComplete(lifetime(), [this](const AbstractAction& action) {
        // The count goes down before the reading starts, or a failed change would hold back its
        // own correction.
        --_changesBeingStored;
        if (!action.success()) {
            readActions();
        }
    });
    SocialActionVO& record = _actions[{changed.type, changed.key}];
    record = changed;
    actionChangedDelegate.call(record);
    return storing;
}
