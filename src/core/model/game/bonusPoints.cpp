#include "model/game/bonusPoints.h"

#include "config/game/GameConfig.h"
#include "model/game/GameModel.h"

double bonusPoints(const LayoutModel& layout, const BonusConfig& config) {
    const Tiles tiles = layout.getUnsolvedTiles();
    return static_cast<double>(std::ranges::count(tiles, false, &TileModel::goal)) * config.scoreByBonusTile;
}

double bonusPoints(const GameModel& game, const BonusConfig& config) {
    const AbstractConstraintModel& limit = game.constraint();
    double perUnit = 0;
    if (limit.constraintType() == LevelConstraintType::MOVES) {
        perUnit = config.scoreByMove;
    } else if (limit.constraintType() == LevelConstraintType::TIME) {
        perUnit = config.scoreBySecond;
    }
    return config.scoreByBonusTile + bonusPoints(game.currentLayout(), config) + perUnit * limit.value();
}
