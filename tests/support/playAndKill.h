#pragma once

#include <chrono>
#include <functional>
#include <string>

// Runs a game in a process of its own, which may write into the pipe and never returns, and kills it: after so long,
// or so long after it has told a certain word. Returns all that it told.
std::string playAndKill(
    const std::function<void(int pipe)>& play, std::chrono::microseconds time, const std::string& word = {});
