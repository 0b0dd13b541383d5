#pragma once

#include "runtime/SoundChannel.h"

#include <mutex>

// What is heard: single<SoundMixer>(). Sounds overlap freely, also the same one twice.
class SoundMixer {
public:
    static constexpr std::size_t MOST_EFFECTS = 32;

    ~SoundMixer();

    // False on a machine without sound: the game plays on in silence.
    bool open();
    // For tests, which move the sounds by hand and hear nothing.
    void openWithoutDevice() { _open = true; }
    void advance(double milliseconds);

    // Starts so many milliseconds into the sound, and plays it once and `repeats` times more. Gives none without
    // a sound, without a device, and when too much is heard already: but music, which repeats or goes on from where
    // it was, always finds room.
    std::shared_ptr<SoundChannel> play(
        std::shared_ptr<const Sound> sound, double start = 0, int repeats = 0, double volume = 1);

    // Holds everything where it is, while the application is minimised.
    void muteOutput(bool mute);

private:
    void mix(std::vector<float>& samples);

    bool _open = false;
    std::uint32_t _device = 0; // 0 when there is none
    std::mutex _mutex; // for all below
    bool _muted = false;
    std::vector<std::shared_ptr<SoundChannel>> _channels;
    std::vector<float> _samples;
};
