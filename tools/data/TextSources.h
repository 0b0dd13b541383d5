#pragma once

#include <filesystem>
#include <map>
#include <string>

// The game's texts by language and key.
using Texts = std::map<std::string, std::map<std::string, std::string>>;

// Reads the sources of all texts, which hold each text with its translations side by side:
//
//     [common.constraints]
//
//     movesDescription
//       en [AMOUNT] moves
//       de [AMOUNT] Züge
//
// A row that is wrong, a language without its text and a lost placeholder end in an error.
Texts readTexts(const std::filesystem::path& folder);

// One language as the game loads it.
std::string languageFile(const std::map<std::string, std::string>& texts);
