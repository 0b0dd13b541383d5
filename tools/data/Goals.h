#pragma once

#include <nlohmann/json_fwd.hpp>

struct LevelRow;
class LayoutModel;

// Which tiles of a board are gold, or where its pictures lie: the objective of a puzzle file. Both are spread evenly
// to both sides. Throws when there is no room.
nlohmann::ordered_json placeGoal(const LevelRow& level, const LayoutModel& board);
