#pragma once

#include "model/AbstractDelayedModel.h"

// Stands for something outside the game's own memory: the database, the backend, the store. Unlike other models a
// service may fall back, and whoever waits from then on hears when it is ready again.
class AbstractService : public AbstractDelayedModel {
protected:
    void setNotReady() { _readyDelegate.reset(); }
};
