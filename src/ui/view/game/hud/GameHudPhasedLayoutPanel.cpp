#include "view/game/hud/GameHudPhasedLayoutPanel.h"

#include "model/game/GameModel.h"
#include "view/components/layouts/HorizontalLayout.h"
#include "view/game/hud/LayoutMarker.h"

GameHudPhasedLayoutPanel::GameHudPhasedLayoutPanel(GameModel& gameModel) : _gameModel(gameModel) {
    setTouchable(false);
    if (gameModel.puzzle()->layouts().size() < 2) {
        return;
    }
    setLayout(
        std::make_unique<HorizontalLayout>(HorizontalLayout::Options{.gap = 8, .adjustContainerBothSizes = true}));
    addMarkers();
    gameModel.layoutPresentedDelegate.addFunction<&GameHudPhasedLayoutPanel::gameModel_layoutPresentedHandler>(this);
    gameModel.layoutCompleteDelegate.addFunction<&GameHudPhasedLayoutPanel::gameModel_layoutCompleteHandler>(this);
    gameModel.levelCompleteDelegate.addFunction<&GameHudPhasedLayoutPanel::gameModel_levelCompleteHandler>(this);
    gameModel.gameResetDelegate.addFunction<&GameHudPhasedLayoutPanel::addMarkers>(this);
}

void GameHudPhasedLayoutPanel::gameModel_layoutPresentedHandler() {
    _markers[_gameModel.currentLayoutIndex()]->setState(LayoutMarker::State::ACTIVE);
}

// The next layout is current already.
void GameHudPhasedLayoutPanel::gameModel_layoutCompleteHandler() {
    _markers[_gameModel.currentLayoutIndex() - 1]->setState(LayoutMarker::State::DONE);
}

void GameHudPhasedLayoutPanel::gameModel_levelCompleteHandler() {
    _markers.back()->setState(LayoutMarker::State::DONE);
}

void GameHudPhasedLayoutPanel::addMarkers() {
    removeChildren();
    _markers.clear();
    const std::size_t count = _gameModel.puzzle()->layouts().size();
    for (std::size_t i = 0; i < count; ++i) {
        _markers.push_back(create<LayoutMarker>(i + 1 == count));
        addChild(_markers.back());
    }
    draw();
}
