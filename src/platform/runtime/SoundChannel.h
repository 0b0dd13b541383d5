#pragma once

#include "runtime/Sound.h"

#include <atomic>
#include <span>

class Mp3Reader;

// A sound that plays. It plays on when nobody holds the channel.
class SoundChannel {
public:
    SoundChannel(std::shared_ptr<const Sound> sound, double start, int repeats, double volume);
    ~SoundChannel();

    // Where it is in the sound, in milliseconds.
    double position() const { return static_cast<double>(_frame) / Sound::FRAMES_PER_MS; }

    double volume() const { return _volume; }
    void setVolume(double volume) { _volume = static_cast<float>(volume); }

    // It fades to nothing within the next mixed block, since a sound that is cut off clicks.
    void stop() { _stopped = true; }
    bool stopped() const { return _stopped; }

    // For the mixer, on its thread: adds the next frames. False once there are no more.
    bool mixInto(std::vector<float>& samples);

private:
    // As many as there are: none at the sound's end.
    std::span<const std::int16_t> nextSamples(std::size_t most);

    const std::shared_ptr<const Sound> _sound;
    std::unique_ptr<Mp3Reader> _music; // when the sound is music
    std::vector<std::int16_t> _decoded;
    int _repeats;
    std::atomic<std::size_t> _frame;
    std::atomic<float> _volume;
    std::atomic<bool> _stopped = false;
};
