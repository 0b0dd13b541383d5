#pragma once

#include "runtime/Timers.h"
#include "util/delegate/Delegate.h"
#include "view/ScreenView.h"
#include "view/map/MapAreasList.h"

class AreaLockModel;
class AreaModel;
class AreaView;
class LevelModel;
class MapBackgroundClouds;
class MapFrontClouds;
class MapHud;
class MapLevelFriendsView;
class MapLevelHighlight;
class MapModel;

// The map: all areas one above the other, between two layers of clouds. It is built for each visit.
class MapView : public ScreenView {
public:
    MapView(MapModel& model, std::shared_ptr<MapHud> hud);
    ~MapView() override;

    Delegate<LevelModel&> levelSelectedDelegate;
    Delegate<AreaLockModel&, bool> gateOpenedDelegate; // by a tap, or by itself

    MapHud& hud() const { return *_hud; } // above all

    // Shows what the player has reached by now.
    void update();

    // None for an area that doesn't exist.
    AreaView* getAreaView(int index) const;

    // Or on the gate that the player has to open first.
    void focusOnLevel(const LevelModel& level, const MapAreasList::FocusOptions& options = {});
    void focusOnComingSoon();

    // Lets the player's newest level be played, and makes it shine.
    void activateLevel(const LevelModel& level, bool withArrow);
    void stopHighlight(); // a gate comes first

    void hideHud(bool animated, const Callback<>& onDone = {}) override;
    void showHud(const Callback<>& onDone) override; // its edges; the rest comes when the start popup has closed

    void draw() override;

private:
    std::vector<std::shared_ptr<UIElement>> createAreas();
    void coverWithClouds(AreaView& view) const;
    void placeChests() const;
    void focusOnGate(const AreaModel& lockedArea, const MapAreasList::FocusOptions& options);
    void areasList_positionChangeHandler();
    void touchHandler(TouchEvent& event);
    void levelSelectedHandler(LevelModel& level);
    void friendsTappedHandler(MapLevelFriendsView& friends);
    void closeExpandedFriends();

    MapModel& _model;
    std::vector<std::shared_ptr<AreaView>> _areaViews; // by the index of the area
    std::shared_ptr<DisplayObject> _background;
    std::shared_ptr<MapBackgroundClouds> _backgroundClouds;
    std::shared_ptr<MapAreasList> _areasList;
    std::shared_ptr<MapFrontClouds> _frontClouds;
    std::shared_ptr<MapHud> _hud;
    std::unique_ptr<MapLevelHighlight> _highlight;
    TimerId _highlightStart;
    std::weak_ptr<MapLevelFriendsView> _expandedFriends; // one at a time
};
