/*
 * Adds one playing sound to the mixer's blocks, from the shared samples or, for music, from a
 * reader of its own. mixInto() asks nextSamples() until the block is full; an empty answer is the
 * sound's end, where it begins again or the channel is done.
 */
#include "runtime/SoundChannel.h"

#include "runtime/Mp3Reader.h"

#include <algorithm>

SoundChannel::SoundChannel(std::shared_ptr<const Sound> sound, double start, int repeats, double volume)
    : _sound(std::move(sound)), _repeats(repeats),
      _frame(static_cast<std::size_t>(std::max(0.0, start) * Sound::FRAMES_PER_MS)),
      _volume(static_cast<float>(volume)) {
    if (!_sound->music.empty()) {
        _music = std::make_unique<Mp3Reader>(_sound->music);
        _music->seek(_frame);
    }
}

SoundChannel::~SoundChannel() = default;

bool SoundChannel::mixInto(std::vector<float>& samples) {
    // Read once for the whole block: a stop() that comes meanwhile gets its full fade in the next
    // one.
    const bool last = _stopped;
    float volume = _volume;
    // Volume 1 and 1024 samples lose 1/1024 a sample, which reaches zero at the block's end.
    const float fade = last ? volume / static_cast<float>(samples.size()) : 0;
    std::span<float> rest = samples;
    while (!rest.empty()) {
        const auto next = nextSamples(rest.size());
        if (next.empty()) {
            // An end at frame 0 means that the sound has nothing to play, and repeating it would
            // only go round here.
            if (last || _repeats == 0 || _frame == 0) {
                return false;
            }
            --_repeats;
            _frame = 0;
            if (_music) {
                _music->seek(0);
            }
            continue;
        }
        std::ranges::transform(next, rest, rest.begin(), [&volume, fade](std::int16_t sample, float mixed) {
            volume -= fade;
            return mixed + volume * static_cast<float>(sample);
        });
        _frame += next.size() / Sound::SIDES;
        rest = rest.subspan(next.size());
    }
    return !last;
}

std::span<const std::int16_t> SoundChannel::nextSamples(std::size_t most) {
    if (_music) {
        // It only grows, so blocks of the usual size allocate once.
        _decoded.resize(std::max(_decoded.size(), most));
        return _music->read(std::span(_decoded).first(most));
    }
    const std::span<const std::int16_t> samples = _sound->samples;
    const std::size_t begin = std::min(_frame * Sound::SIDES, samples.size());
    return samples.subspan(begin, std::min(most, samples.size() - begin));
}
