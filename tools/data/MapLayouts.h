#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

// Where the level buttons, their dots, the gate and the clouds of each area stand on its picture, which is painted
// around them. The decorations come from a table.
std::vector<nlohmann::ordered_json> mapLayouts(int areaCount, const std::string& decorationsTable);

// How many levels that picture has room for. Areas are counted from 0.
int levelPlaces(int area);
