#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

// A model that ticks those who follow it.
class UpdatableModel : public Disposable {
public:
    Delegate<> updatedDelegate;

protected:
    void update() { updatedDelegate.call(); }
};
