#pragma once

struct GameConfig;
class GameModel;
class GameScoreRewardModel;
class IInventoryModel;
class InventoryItemConsumptionController;
struct LevelDefinition;
class LevelId;

// One running game, as its screen shows and changes it. All of it outlives the screen.
struct GameViewModels {
    GameModel& game;
    GameScoreRewardModel& rewards;
    IInventoryModel& inventory; // as the level gives it
    InventoryItemConsumptionController& itemQueue;
    const LevelDefinition& level;
    const LevelId& maxPlayerLevel; // decides which boosters there are
    const GameConfig& config;
};
