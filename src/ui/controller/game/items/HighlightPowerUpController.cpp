#include "controller/game/items/HighlightPowerUpController.h"

#include "model/game/GameModel.h"
#include "view/game/GameField.h"

HighlightPowerUpController::HighlightPowerUpController(GameField& field) : _field(field) {
    for (const auto& layout : field.gameModel().puzzle()->layouts()) {
        layout->tilePairSolvedDelegate.addFunction<&HighlightPowerUpController::layout_tilePairSolvedHandler>(this);
    }
    field.gameModel().gameResetDelegate.addFunction<&HighlightPowerUpController::game_resetHandler>(this);
}

void HighlightPowerUpController::addLifeTime(const HighlightPowerUpConfig& config) {
    if (config.lifeTimeInMoves < 0) {
        _isAvailableIndefinitely = true;
    } else {
        _lifeTimeInMoves += config.lifeTimeInMoves;
    }
    updateField();
}

void HighlightPowerUpController::layout_tilePairSolvedHandler() {
    if (isHighLightActive()) {
        --_lifeTimeInMoves;
        updateField();
    }
}

void HighlightPowerUpController::game_resetHandler() {
    _isAvailableIndefinitely = false;
    _lifeTimeInMoves = 0;
    updateField();
}

void HighlightPowerUpController::updateField() {
    _field.setHighlighted(_isAvailableIndefinitely || isHighLightActive());
}
