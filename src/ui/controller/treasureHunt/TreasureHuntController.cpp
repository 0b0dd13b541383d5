#include "controller/treasureHunt/TreasureHuntController.h"

#include "model/treasureHunt/TreasureHuntModel.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/treasureHunt/EndTreasureHuntPopup.h"
#include "view/popups/treasureHunt/RewardTreasureHuntPopup.h"
#include "view/popups/treasureHunt/StartTreasureHuntPopup.h"

TreasureHuntController::TreasureHuntController(TreasureHuntModel& hunt, Callback<> play)
    : _hunt(hunt), _play(std::move(play)) {
    hunt.changedDelegate.addFunction<&TreasureHuntController::hunt_changedHandler>(this);
    hunt.huntingRewardEarnedDelegate.addFunction<&TreasureHuntController::hunt_rewardEarnedHandler>(this);
}

TreasureHuntController::~TreasureHuntController() = default;

void TreasureHuntController::onEnterMapView() {
    _isMapActive = true;
    _hunt.callWhenReady<&TreasureHuntModel::checkHunting>(&_hunt);
    handOverPopups();
}

void TreasureHuntController::hunt_changedHandler() {
    if (_hunt.status() == TreasureHuntStatus::HUNTING_IN_PROGRESS) {
        addPopup(create<StartTreasureHuntPopup>(_hunt, _play));
    } else if (_hunt.status() == TreasureHuntStatus::WAITING_NEXT_HUNT) {
        // Who never heard of the hunt need not hear of its start now.
        std::erase_if(_popups, [](const auto& popup) { return dynamic_cast<StartTreasureHuntPopup*>(popup.get()); });
        addPopup(create<EndTreasureHuntPopup>(_hunt.isHuntingSuccessful()));
    }
}

void TreasureHuntController::hunt_rewardEarnedHandler(const TreasureHuntReward& reward) {
    addPopup(create<RewardTreasureHuntPopup>(reward));
}

void TreasureHuntController::addPopup(std::shared_ptr<AbstractTreasureHuntPopup> popup) {
    _popups.push_back(std::move(popup));
    handOverPopups();
}

void TreasureHuntController::handOverPopups() {
    if (_isMapActive) {
        for (auto& popup : std::exchange(_popups, {})) {
            PopupsLayer::getInstance()->add(std::move(popup));
        }
    }
}
