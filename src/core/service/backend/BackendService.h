#pragma once

#include "service/AbstractService.h"
#include "service/backend/BackendSettings.h"
#include "service/backend/CheckpointsBackendService.h"
#include "service/backend/FriendsBackendService.h"
#include "service/backend/PaymentsBackendService.h"
#include "service/backend/ReportsBackendService.h"
#include "service/backend/RequestsBackendService.h"
#include "service/backend/ScoresBackendService.h"
#include "service/backend/SocialActionsBackendService.h"

class FreeSpinBackendAction;
class NetworkState;
class RegisterUserMobileBackendAction;

// The server that knows the player on all of his devices. It is ready while he is registered there, connected and
// online. Test that right before each call, also after a dialog:
//
//     if (backend.ready()) {
//         backend.friends.getFriends()->triggerOnComplete<&FriendsModel::friends_receivedHandler>(this);
//     }
//
// Payments, reports and the registration itself go out at any time.
class BackendService : public AbstractService {
public:
    BackendService(std::string serverUrl, std::shared_ptr<IDataProcessor> responseProcessor,
        FacebookService& facebook, NetworkState& network);

    BackendSettings settings;

    const CheckpointsBackendService checkpoints{*this};
    const FriendsBackendService friends{*this};
    const PaymentsBackendService payments{*this};
    const ReportsBackendService reports{*this};
    const RequestsBackendService requests{*this};
    const ScoresBackendService scores{*this};
    const SocialActionsBackendService socialActions{*this};

    // The service is ready before the caller hears of the success.
    std::shared_ptr<RegisterUserMobileBackendAction> registerUserMobile();
    bool isRegistering() const;
    // Claims the free daily reward.
    std::shared_ptr<FreeSpinBackendAction> wheelOfFortuneFreeSpin() const;

    // Throws an Error while the service is not ready.
    void requireReady(std::string_view operation) const;

    bool isNetworkReachable() const;

private:
    void registration_completeHandler(const RegisterUserMobileBackendAction& action);
    void facebook_connectedStateChangedHandler();
    void network_changedHandler();

    FacebookService& _facebook;
    NetworkState& _network;
    std::weak_ptr<RegisterUserMobileBackendAction> _registration; // the last one
    bool _registered = false; // going offline keeps this, logging out doesn't
};
