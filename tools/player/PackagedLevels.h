#pragma once

#include "config/game/GameConfig.h"
#include "model/levels/LevelDefinition.h"

// The levels and the rules as the game finds them among its packaged files.
class PackagedLevels {
public:
    explicit PackagedLevels(std::string assetsFolder);

    const std::string& folder() const { return _folder; }
    const GameConfig& config() const { return _config; }
    const std::vector<LevelDefinition>& levels() const { return _levels; }

    JsonTree puzzle(const LevelDefinition& level) const;

private:
    JsonTree read(const std::string& path) const;

    std::string _folder;
    GameConfig _config;
    std::vector<LevelDefinition> _levels;
};
