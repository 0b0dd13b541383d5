#pragma once

#include "runtime/Sound.h"

// So long, and 1000 in every sample.
inline std::shared_ptr<const Sound> soundOf(double milliseconds) {
    const auto samples = static_cast<std::size_t>(milliseconds * Sound::FRAMES_PER_MS) * Sound::SIDES;
    return std::make_shared<Sound>(Sound{std::vector<std::int16_t>(samples, 1000)});
}
