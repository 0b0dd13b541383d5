#include "view/game/GameView.h"

#include "view/game/GameField.h"
#include "view/game/GamefieldBackground.h"
#include "view/game/hud/GameHud.h"

GameView::GameView(std::shared_ptr<GameField> gameField, const GameViewModels& models, ComponentsFactory& factory)
    : _background(create<GamefieldBackground>()), _hud(create<GameHud>(models, factory)) {
    addChild(_background);
    addChild(std::move(gameField));
    addChild(_hud);
}

GameView::~GameView() = default;

void GameView::draw() {
    UIElement::draw();
    _background->setSize(width(), height());
    _hud->setSize(width(), height());
}
