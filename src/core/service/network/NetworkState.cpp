/*
 * Translates the device's link into the game's own network types and forwards its change signal,
 * which carries no state, to changedDelegate.
 */
#include "service/network/NetworkState.h"

#include "bridges/ILinkState.h"

NetworkState::NetworkState() {
    single<ILinkState>().changedSignal.addFunction<&NetworkState::link_changedHandler>(this);
}

NetworkType NetworkState::networkType() const {
    switch (single<ILinkState>().type()) {
    case LinkType::MOBILE:
        return NetworkType::MOBILE;
    case LinkType::WIFI:
        return NetworkType::WIFI;
    default:
        return NetworkType::NONE;
    }
}

// Not derived from networkType(): a reachable link of another kind gives true here and NONE there.
bool NetworkState::isNetworkReachable() const { return single<ILinkState>().reachable(); }
