#pragma once

#include "assets/MapLayout.h"
#include "model/levels/AreaModel.h"
#include "service/fb/vo/FacebookUserProfile.h"
#include "view/components/UIElement.h"

class AreaAnimationsContainer;
class AreaLockView;
class CagesModel;
class MapGate;
class MapLevelButton;
class MapLevelFriendsView;

// An area of the map: its picture with the decorations, the path from level to level, the gate to the next area, and
// clouds while the player isn't there.
class AreaView : public UIElement {
public:
    static constexpr double WIDTH = AreaLayout::WIDTH; // of every area's picture, and in what its layout counts
    static constexpr double HEIGHT = 1352;
    static constexpr double ASPECT_RATIO = WIDTH / HEIGHT;

    // The last area has no next one.
    AreaView(const AreaModel& area, const AreaModel* nextArea, const CagesModel& cages);

    Delegate<LevelModel&> levelSelectedDelegate;
    Delegate<MapLevelFriendsView&> friendsTappedDelegate;
    Delegate<> backgroundTouchedDelegate;
    // The next area's lock wants to be opened: by a tap, or by itself.
    Delegate<AreaLockModel&, bool> gateOpenedDelegate;

    const AreaModel& area() const { return _area; }
    MapLevelButton& getMapLevelButton(int levelIndex) const { return *_levels.at(levelIndex).button; }
    Container& bunnyContainer() const { return *_bunnyContainer; }
    double gateMiddle() const; // its height

    // Shows what the player has reached by now.
    void update();
    // Lets a level be played that has no stars yet.
    void activateLevel(int levelIndex);

    void closeWithClouds(bool dense);
    // The clouds part, and the decorations begin.
    void open();

    void markGateAsActual(bool openByItself);
    void markGateAsPassed();

    // Who stands at each of the levels. Their pictures are there while the area is in sight.
    void setFriends(std::vector<FacebookUserProfiles> friends);

private:
    struct Level {
        std::shared_ptr<Container> dots; // of the path that leads here
        std::shared_ptr<MapLevelButton> button;
    };

    void addLevels();
    void showFriends();
    void hideFriends();
    void playAnimations();
    void stopAnimations();
    void background_touchHandler(TouchEvent& event);
    void gate_triggeredHandler();

    const AreaModel& _area;
    const CagesModel& _cages;
    std::vector<Level> _levels;
    std::vector<FacebookUserProfiles> _friends;
    std::shared_ptr<AreaAnimationsContainer> _animations; // may be none
    std::shared_ptr<Container> _bunnyContainer = create<Container>();
    std::shared_ptr<Container> _friendsContainer = create<Container>();
    std::shared_ptr<MapGate> _gate; // none where the next area has no lock
    std::shared_ptr<AreaLockView> _lockView;
};
