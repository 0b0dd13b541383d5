#pragma once

#include "view/ScreenView.h"

class BoosterEffectsComponent;
class ComponentsFactory;
class GameField;
class GameHud;
class GameHudOverlayComponent;
class GamefieldBackground;
struct GameViewModels;

// The screen of a running game: the area's background, the board, and the HUD around it.
class GameView : public ScreenView {
public:
    GameView(std::shared_ptr<GameField> gameField, const GameViewModels& models, ComponentsFactory& factory);
    ~GameView() override;

    GameHud& hud() const { return *_hud; }

    void hideHud(bool animated, const Callback<>& onDone = {}) override;
    void showHud(const Callback<>& onDone) override;

    void draw() override;

private:
    std::shared_ptr<GamefieldBackground> _background;
    std::shared_ptr<GameHudOverlayComponent> _boosterOverlay;
    std::shared_ptr<BoosterEffectsComponent> _boosterEffects;
    std::shared_ptr<GameHud> _hud;
};
