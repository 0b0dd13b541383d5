#pragma once

#include "view/components/UIElement.h"

class GameModel;
class LayoutMarker;

// A marker for each layout, when the level has several.
class GameHudPhasedLayoutPanel : public UIElement {
public:
    explicit GameHudPhasedLayoutPanel(GameModel& gameModel);

private:
    void gameModel_layoutPresentedHandler();
    void gameModel_layoutCompleteHandler();
    void gameModel_levelCompleteHandler();
    void addMarkers();

    GameModel& _gameModel;
    std::vector<std::shared_ptr<LayoutMarker>> _markers;
};
