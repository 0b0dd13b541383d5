#pragma once

#include "model/AbstractDelayedModel.h"

// Stands for something outside the game's own memory: the database, the backend, the store. Unlike other models a
// service may fall back, and whoever waits from then on hears when it is ready again.
class AbstractService : public AbstractDelayedModel {
public:
    // Each time that it gets ready.
    Delegate<> becameReadyDelegate;

protected:
    AbstractService() { callWhenReady<&AbstractService::tellReadiness>(this); }

    void setNotReady() {
        _readyDelegate.reset();
        callWhenReady<&AbstractService::tellReadiness>(this);
    }

private:
    void tellReadiness() { becameReadyDelegate.call(); }
};
