#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// What can be heard: samples for the left and the right side in turn, or music, which is decoded while it plays.
struct Sound {
    static constexpr std::size_t SIDES = 2;
    static constexpr double FRAMES_PER_MS = 44.1;

    std::vector<std::int16_t> samples;
    std::string music = {}; // an MP3 file

    std::size_t frames() const { return samples.size() / SIDES; }
};

// Of an MP3 file. None, and a reason, when it is broken or longer than ten minutes. On a machine that can't play any,
// every sound is empty. It takes long: any thread may do it.
std::shared_ptr<const Sound> decodeSound(std::string_view file, std::string* error = nullptr);
