#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

// Whatever loads in the background: a bundle of assets, several of them, a download. It is idle, loading or
// complete, and unload() makes it idle again.
class ILoader : public Disposable {
public:
    virtual bool isLoadingComplete() const = 0;
    virtual bool isLoadingInProgress() const = 0;

    virtual double dataSize() const = 0; // the weight in the progress of several
    virtual double loadedRatio() const = 0; // from 0 to 1

    Delegate<> progressDelegate;
    Delegate<> completeDelegate;

    virtual void load() = 0;
    virtual void unload() = 0;
};
