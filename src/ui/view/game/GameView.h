#pragma once

#include "view/components/UIElement.h"

class BoosterEffectsComponent;
class ComponentsFactory;
class GameField;
class GameHud;
class GameHudOverlayComponent;
class GamefieldBackground;
struct GameViewModels;

// The screen of a running game: the area's background, the board, and the HUD around it.
class GameView : public UIElement {
public:
    GameView(std::shared_ptr<GameField> gameField, const GameViewModels& models, ComponentsFactory& factory);
    ~GameView() override;

    GameHud& hud() const { return *_hud; }

    void draw() override;

private:
    std::shared_ptr<GamefieldBackground> _background;
    std::shared_ptr<GameHudOverlayComponent> _boosterOverlay;
    std::shared_ptr<BoosterEffectsComponent> _boosterEffects;
    std::shared_ptr<GameHud> _hud;
};
