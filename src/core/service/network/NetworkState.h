#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

enum class NetworkType { NONE, MOBILE, WIFI };

// Whether the device reaches a network. Nothing is kept: every question goes to the device.
class NetworkState : public Disposable {
public:
    NetworkState();

    // Ask again: it may be the same as before.
    Delegate<> changedDelegate;

    NetworkType networkType() const; // none also for a link of another kind
    bool isNetworkReachable() const;
    bool isNetworkReachableOverWifi() const { return networkType() == NetworkType::WIFI; }

private:
    void link_changedHandler() { changedDelegate.call(); }
};
