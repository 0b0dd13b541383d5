#pragma once

#include <map>
#include <string>
#include <vector>

// The game's texts by language and key.
using Texts = std::map<std::string, std::map<std::string, std::string>>;

// Reads sources that hold each text with its translations side by side:
//
//     [common.constraints]
//
//     movesDescription
//       en [AMOUNT] moves
//       de [AMOUNT] Züge
//
// A missing translation and a lost placeholder are errors, told with file and row.
Texts readTexts(const std::vector<std::string>& paths);
