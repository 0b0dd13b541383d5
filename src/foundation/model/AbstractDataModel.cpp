/*
 * Runs one fetch at a time and keeps track of whether its data is still good. A success goes
 * through readUpdate() to setUpdated(), which starts the timer that ends in setOutdated(). A
 * failure is only reported, and leaves the state of earlier data as it was.
 */
#include "model/AbstractDataModel.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/disposeObject.h"
#include "util/log/Log.h"

std::shared_ptr<AbstractAction> AbstractDataModel::update() {
    if (!_currentUpdateAction || _currentUpdateAction->complete() || _currentUpdateAction->disposed()) {
        const auto action = performUpdateAction();
        _currentUpdateAction = action;
        action->triggerOnComplete<&AbstractDataModel::updateAction_completeHandler>(this);
    }
    return _currentUpdateAction;
}

void AbstractDataModel::setUpdated() {
    // A refresh of data that is still good calls nobody and only starts its time anew.
    if (!std::exchange(_updated, true)) {
        updatedDelegate.call();
    }
    startExpirationTimer();
}

void AbstractDataModel::setOutdated() {
    if (std::exchange(_updated, false)) {
        outdatedDelegate.call();
    }
}

void AbstractDataModel::onDispose() {
    _updated = false;
    disposeObject(_currentUpdateAction);
}

void AbstractDataModel::updateAction_completeHandler(const AbstractAction& action) {
    if (action.success()) {
        readUpdate(action);
        setUpdated();
    } else {
        Log::w(this, "Update action failed!", action.errorMessage());
        updateFailedDelegate.call();
    }
}

void AbstractDataModel::startExpirationTimer() {
    auto& timers = single<EventLoop>().timers();
    // Without this the timer of the previous fetch would end the new data early: with 60 seconds
    // and a refresh after 50, at 60 instead of 110.
    timers.cancel(_expirationTimer);
    if (_expirationTime > 0) {
        _expirationTimer = timers.once(
            std::chrono::duration<double>(_expirationTime), Callback<>::to<&AbstractDataModel::setOutdated>(this));
    }
}
