#include "runtime/SoundChannel.h"

SoundChannel::SoundChannel(std::shared_ptr<const Sound> sound, double start, int repeats, double volume)
    : _sound(std::move(sound)), _repeats(repeats),
      _frame(static_cast<std::size_t>(std::max(0.0, start) * Sound::FRAMES_PER_MS)),
      _volume(static_cast<float>(volume)) {}

bool SoundChannel::mixInto(std::vector<float>& samples) {
    if (_stopped) {
        return false;
    }
    const float volume = _volume;
    auto sample = _frame * Sound::SIDES;
    for (float& mixed : samples) {
        if (sample >= _sound->samples.size()) {
            if (_repeats == 0 || _sound->samples.empty()) {
                return false;
            }
            --_repeats;
            sample = 0;
        }
        mixed += volume * static_cast<float>(_sound->samples[sample++]);
    }
    _frame = sample / Sound::SIDES;
    return true;
}
