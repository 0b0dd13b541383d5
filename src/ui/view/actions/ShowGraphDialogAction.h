/*
 * Declares an action that keeps all it needs for the dialog until it is started.
 */
#pragma once

#include "actions/AbstractAction.h"

class FacebookModel;
class NetworkState;

// Shares something that the player has done, and tells him when that fails.
class ShowGraphDialogAction : public AbstractAction {
public:
    ShowGraphDialogAction(FacebookModel& facebook, NetworkState& network, std::string actionType,
        std::string objectType, std::string objectKey)
        : _facebook(facebook), _network(network), _actionType(std::move(actionType)),
          _objectType(std::move(objectType)), _objectKey(std::move(objectKey)) {}

protected:
    void start() override;

private:
    void dialog_completeHandler(const AbstractAction& dialog);

    // Both references have to outlive the action, while the strings are its own, so the caller's
    // may go before start().
    FacebookModel& _facebook;
    NetworkState& _network;
    std::string _actionType;
    std::string _objectType;
    std::string _objectKey;
};
