#pragma once

#include "runtime/Disposable.h"

#include <memory>
#include <vector>

class AbstractTreasureHuntPopup;
class IGameStartController;
class StartTreasureHuntPopup;
class TreasureHuntModel;
struct TreasureHuntReward;

// Tells the player of the treasure hunt, but never during a game: then its popups wait for the map.
class TreasureHuntController : public Disposable {
public:
    TreasureHuntController(TreasureHuntModel& hunt, IGameStartController& gameStart);
    ~TreasureHuntController() override;

    // Where they lie, and the way to the level that leads there.
    void showTreasures();

    void onEnterMapView();
    void onEnterGameView() { _isMapActive = false; }

private:
    std::shared_ptr<StartTreasureHuntPopup> createStartPopup();
    void hunt_changedHandler();
    void hunt_rewardEarnedHandler(const TreasureHuntReward& reward);
    void addPopup(std::shared_ptr<AbstractTreasureHuntPopup> popup);
    void handOverPopups();

    TreasureHuntModel& _hunt;
    IGameStartController& _gameStart;
    bool _isMapActive = false;
    std::vector<std::shared_ptr<AbstractTreasureHuntPopup>> _popups;
};
