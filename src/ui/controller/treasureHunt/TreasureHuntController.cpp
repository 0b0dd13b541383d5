/*
 * Turns the changes of a treasure hunt into popups and holds them back until the map is shown.
 * Both handlers note their news and then try to hand it over, which does nothing while _counters
 * is null. Entering the map sets _counters and tries again, so news from elsewhere comes out then,
 * in the order in which it arrived, with the start of a hunt last.
 */
#include "controller/treasureHunt/TreasureHuntController.h"

#include "model/treasureHunt/TreasureHuntModel.h"
#include "view/map/hud/MapHudTopPanel.h"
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

void TreasureHuntController::onEnterMapView(MapHudTopPanel& counters) {
    _counters = &counters;
    // _counters is set before this, so what the check reports can be shown at once.
    _hunt.callWhenReady<&TreasureHuntModel::checkHunting>(&_hunt);
    handOverPopups();
}

// Who never heard of a hunt need not hear of its start when it is over.
void TreasureHuntController::hunt_changedHandler() {
    _isStartUntold = _hunt.status() == TreasureHuntStatus::HUNTING_IN_PROGRESS;
    if (_hunt.status() == TreasureHuntStatus::WAITING_NEXT_HUNT) {
        _news.push_back({create<EndTreasureHuntPopup>(_hunt.getAllRewards(), !_hunt.hasNextHunt())});
    }
    handOverPopups();
}

void TreasureHuntController::hunt_rewardEarnedHandler(const TreasureHuntReward& reward) {
    _news.push_back({create<RewardTreasureHuntPopup>(reward), reward.coins});
    handOverPopups();
}

void TreasureHuntController::handOverPopups() {
    if (!_counters) {
        return;
    }
    // The list is emptied before the popups are added, so none is handed over twice. The popup for
    // the end carries 0 coins.
    for (const auto& [popup, coins] : std::exchange(_news, {})) {
        PopupsLayer::getInstance()->add(popup, {.onClosed = _counters->hideCoins(coins)});
    }
    // Not made before: it names the levels, and the map may have moved a chest.
    if (std::exchange(_isStartUntold, false)) {
        PopupsLayer::getInstance()->add(create<StartTreasureHuntPopup>(_hunt, _play));
    }
}
