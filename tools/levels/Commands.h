#pragma once

#include <span>
#include <string>

class PackagedLevels;
struct LevelDefinition;

using Levels = std::span<const LevelDefinition>;

// Prints how the coded players get on with each level and area. Returns the number of unfair ones.
int playLevels(const PackagedLevels& package, Levels levels);

// Draws all boards with the tiles of the game, a picture for each area.
void drawLevels(const PackagedLevels& package, const std::string& folder);
