#pragma once

#include "model/game/GameWorld.h"
#include "model/game/PuzzleModel.h"

struct GameConfig;

// Turns a puzzle file into a level whose layouts are dealt and ready to play. A broken file ends in one fatal error
// that names the file and the key.
class PuzzleParser {
public:
    static std::shared_ptr<PuzzleModel> parseLevel(
        const std::string& fileName, JsonView level, const GameConfig& config, const GameWorld& world = {});
};
