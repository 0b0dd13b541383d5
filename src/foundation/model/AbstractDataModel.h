#pragma once

#include "actions/AbstractAction.h"
#include "runtime/Timers.h"

// A model whose data an action fetches. It is updated from a successful fetch on, until the data expires.
class AbstractDataModel : public Disposable {
public:
    // Without an expiration time the data stays good.
    explicit AbstractDataModel(double expirationTimeInSeconds = 0) : _expirationTime(expirationTimeInSeconds) {}

    Delegate<> updatedDelegate;
    Delegate<> outdatedDelegate;
    Delegate<> updateFailedDelegate;

    bool updated() const { return _updated; }

    // Fetches the data. Whoever asks while a fetch is under way shares it.
    std::shared_ptr<AbstractAction> update();

protected:
    // Starts the fetch.
    virtual std::shared_ptr<AbstractAction> performUpdateAction() = 0;
    // Reads what a successful one has brought, before anybody is told.
    virtual void readUpdate(const AbstractAction&) {}

    void setUpdated();
    void setOutdated();

    void onDispose() override;

private:
    void updateAction_completeHandler(const AbstractAction& action);
    void startExpirationTimer();

    double _expirationTime;
    bool _updated = false;
    TimerId _expirationTimer;
    std::shared_ptr<AbstractAction> _currentUpdateAction;
};
