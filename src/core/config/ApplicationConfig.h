#pragma once

#include <memory>

struct GameConfig;
class IDataProcessor;

// Lays mobileConfig.json over config.json, for all who read it later, and reads the tuning of the game as the player's
// test group wants it. Both files have been loaded.
GameConfig readApplicationConfig(const std::shared_ptr<IDataProcessor>& dataProcessor);
