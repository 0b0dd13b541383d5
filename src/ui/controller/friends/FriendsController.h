#pragma once

#include "model/requests/RequestType.h"
#include "runtime/Disposable.h"

class AbstractPopup;
class ApplicationModel;
class ComponentsFactory;
class ITutorialsController;

// Leads the player to his friends: on the first map of a run to what they have sent, and to what he could send them;
// and again when he has got his reward for connecting.
class FriendsController : public Disposable {
public:
    // All outlive the controller.
    FriendsController(ApplicationModel& model, ITutorialsController& tutorials, ComponentsFactory& factory);

    void onEnterMapView();
    void onLeaveMapView() { _isOnMap = false; }
    // Who plays is told on the map.
    void onConnectRewardGranted(bool isPlaying);

private:
    void greet();
    bool canInvite() const;
    void proposeRequest(const RequestType& type);
    void showConnectReward();
    void proposeAfterConnectReward();

    ApplicationModel& _model;
    ITutorialsController& _tutorials;
    ComponentsFactory& _factory;
    std::weak_ptr<AbstractPopup> _proposal; // the last one
    bool _hasGreeted = false;
    bool _isOnMap = false;
    bool _owesNewsOfReward = false;
    bool _owesProposal = false; // he has got his reward elsewhere
};
