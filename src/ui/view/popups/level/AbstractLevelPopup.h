#pragma once

#include "view/popups/AbstractStylePopup.h"

struct GameConfig;
class IInventoryModel;
class ITutorialsController;
class LeaderBoardComponent;
class LevelModel;
class LevelsModel;
class PopupsStarsView;

// The popups before and after a game: the level's number, its stars, and beside them how friends did.
class AbstractLevelPopup : public AbstractStylePopup {
public:
    // What they need beside their level. All of it outlives them.
    struct Surroundings {
        const GameConfig& config;
        const LevelsModel& levels;
        IInventoryModel& inventory; // as the level gives it
        ITutorialsController& tutorials;
        ComponentsFactory& factory;
    };

    void open(Callback<> onShown) override;

    void draw() override;

protected:
    struct Stars {
        int count;
        bool flyIn = false;
    };

    // The leaderboard comes once the player has reached a level of that index.
    AbstractLevelPopup(
        const Surroundings& surroundings, const LevelModel& level, Stars stars, int leaderBoardLevelIndex);

    void onShowComplete() override;
    void onCloseComplete() override;
    void place() override;

    const Surroundings _surroundings;
    const LevelModel& _level;
    std::shared_ptr<PopupsStarsView> _starsView;

private:
    bool hasRoomForLeaderBoard() const;
    void star_landedHandler();

    Stars _stars;
    std::shared_ptr<LeaderBoardComponent> _leaderBoard; // or none, or hidden: then the popup stands in the middle
};
