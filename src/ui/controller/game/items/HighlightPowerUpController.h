#pragma once

#include "config/game/InventoryItemConfig.h"
#include "runtime/Disposable.h"

class GameField;

// Marks the blocked tiles for some pairs, whoever takes them, or for the rest of the game.
class HighlightPowerUpController : public Disposable {
public:
    explicit HighlightPowerUpController(GameField& field);

    // Whether its end is in sight.
    bool isHighLightActive() const { return _lifeTimeInMoves > 0; }

    void addLifeTime(const HighlightPowerUpConfig& config);
    // For pairs that are about to go and shall not count.
    void addExtraLifeTime(int moves) { _lifeTimeInMoves += moves; }

private:
    void layout_tilePairSolvedHandler();
    void game_resetHandler();
    void updateField();

    GameField& _field;
    bool _isAvailableIndefinitely = false;
    int _lifeTimeInMoves = 0;
};
