/*
 * Keeps the ready state in step with the registration, the social network and the connection. A
 * successful registration makes the service ready. Losing the network takes that away but leaves
 * _registered, so coming back online is enough; losing the social network clears both, and a new
 * registration is needed.
 */
#include "service/backend/BackendService.h"

#include "service/backend/FreeSpinBackendAction.h"
#include "service/backend/RegisterUserMobileBackendAction.h"
#include "service/fb/FacebookService.h"
#include "service/network/NetworkState.h"
#include "util/ErrorFactory.h"

BackendService::BackendService(std::string serverUrl, std::shared_ptr<IDataProcessor> responseProcessor,
    FacebookService& facebook, NetworkState& network)
    : settings(std::move(serverUrl), facebook, std::move(responseProcessor)), _facebook(facebook), _network(network) {
    facebook.connectedStateChangedDelegate.addFunction<&BackendService::facebook_connectedStateChangedHandler>(this);
    network.changedDelegate.addFunction<&BackendService::network_changedHandler>(this);
}

std::shared_ptr<RegisterUserMobileBackendAction> BackendService::registerUserMobile() {
    auto action = create<RegisterUserMobileBackendAction>(settings);
    // Attached before the caller gets the action, and so ahead of any handler of his.
    action->triggerOnComplete<&BackendService::registration_completeHandler>(this);
    action->perform();
    _registration = action;
    return action;
}

bool BackendService::isRegistering() const {
    // The service doesn't keep the action alive: one that is gone counts as no longer registering.
    const auto registration = _registration.lock();
    return registration && !registration->complete();
}

std::shared_ptr<FreeSpinBackendAction> BackendService::wheelOfFortuneFreeSpin() const {
    requireReady("wheelOfFortuneFreeSpin");
    return performAction<FreeSpinBackendAction>(settings);
}

void BackendService::requireReady(std::string_view operation) const {
    if (!ready()) {
        ErrorFactory::throwError(this, "Can't perform " + std::string(operation) + ": service is not ready!");
    }
}

bool BackendService::isNetworkReachable() const { return _network.isNetworkReachable(); }

void BackendService::registration_completeHandler(const RegisterUserMobileBackendAction& action) {
    if (action.success()) {
        _registered = true;
        // Registering again while the service is ready doesn't announce it a second time.
        if (!ready()) {
            setReady();
        }
    }
}

void BackendService::facebook_connectedStateChangedHandler() {
    if (!_facebook.connected()) {
        _registered = false;
        setNotReady();
    }
}

void BackendService::network_changedHandler() {
    if (!isNetworkReachable()) {
        // A change that leaves the network reachable does nothing to a service that is ready.
        // After a logout _registered is false, so the network alone can't make it ready.
        setNotReady();
    } else if (!ready() && _registered && _facebook.connected()) {
        setReady();
    }
}
