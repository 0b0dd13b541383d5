#pragma once

#include <map>
#include <nlohmann/json_fwd.hpp>
#include <string>

// The packaged files of all levels, by their paths: the definitions, which the map and the popups show, and the
// puzzles, which are played. They are made from the tables in the folder of sources. A puzzle may be written by hand.
std::map<std::string, nlohmann::ordered_json> makeLevels(const std::string& sources);
