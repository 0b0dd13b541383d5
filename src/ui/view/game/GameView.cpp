/*
 * Stacks the layers of the game screen from back to front: background, booster overlay, board,
 * booster effects and HUD. Hiding and showing go to the HUD alone. On each draw the full-screen
 * layers take the view's size; the board isn't among them.
 */
#include "view/game/GameView.h"

#include "view/game/GameField.h"
#include "view/game/GameViewModels.h"
#include "view/game/GamefieldBackground.h"
#include "view/game/boosters/BoosterEffectsComponent.h"
#include "view/game/boosters/GameHudOverlayComponent.h"
#include "view/game/hud/GameHud.h"

GameView::GameView(std::shared_ptr<GameField> gameField, const GameViewModels& models, ComponentsFactory& factory)
    : _background(create<GamefieldBackground>()), _boosterOverlay(create<GameHudOverlayComponent>(models.game)),
      _boosterEffects(create<BoosterEffectsComponent>(models.game)), _hud(create<GameHud>(models, factory)) {
    // Later children cover earlier ones, so the overlay stays behind the tiles while the effects
    // pass over them.
    addChild(_background);
    addChild(_boosterOverlay);
    addChild(std::move(gameField));
    addChild(_boosterEffects);
    addChild(_hud);
}

GameView::~GameView() = default;

void GameView::hideHud(bool animated, const Callback<>& onDone) { _hud->hide(animated, onDone); }

void GameView::showHud(const Callback<>& onDone) { _hud->show(true, onDone); }

void GameView::draw() {
    UIElement::draw();
    _background->setSize(width(), height());
    _boosterOverlay->setSize(width(), height());
    _boosterEffects->setSize(width(), height());
    _hud->setSize(width(), height());
}
