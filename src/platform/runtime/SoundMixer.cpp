/*
 * Mixes all playing channels into a block of floats and gives it to the sound device as 16-bit
 * samples. SDL calls for each block on its own thread, so mix(), play() and muteOutput() share the
 * channels under the mutex. Without a device, advance() does the callback's part.
 */
#include "runtime/SoundMixer.h"

#include <SDL.h>
#include <algorithm>

SoundMixer::~SoundMixer() {
    SDL_CloseAudioDevice(_device); // waits until nothing is mixed any more
    // Only an open() that got its device still holds the audio subsystem; a failed one has given
    // it back.
    if (_device) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
}

bool SoundMixer::open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        return false;
    }
    SDL_AudioSpec format{};
    format.freq = static_cast<int>(Sound::FRAMES_PER_MS * 1000);
    format.format = AUDIO_S16SYS;
    format.channels = Sound::SIDES;
    format.samples = 512; // at once: 12 ms, so that a tap is heard when it is seen
    format.userdata = this;
    format.callback = [](void* mixer, std::uint8_t* stream, int length) {
        auto& self = *static_cast<SoundMixer*>(mixer);
        const auto output = reinterpret_cast<std::int16_t*>(stream);
        // The length is in bytes: 512 frames are 2048 bytes and 1024 samples. They begin at zero
        // because channels only add to them.
        self._samples.assign(static_cast<std::size_t>(length) / sizeof *output, 0);
        self.mix(self._samples);
        // Several loud sounds add up to more than 16 bits hold, and converting such a float is
        // undefined.
        std::ranges::transform(self._samples, output,
            [](float sample) { return static_cast<std::int16_t>(std::clamp(sample, -32768.0F, 32767.0F)); });
    };
    // Asked for first: opening a device that isn't there fills the console with complaints.
    _device = SDL_GetNumAudioDevices(0) > 0 ? SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0) : 0;
    if (!_device) {
        // With audio shut down again, decodeSound() gives empty sounds and spares itself the
        // decoding.
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    _open = true;
    // SDL opens a device paused; the callbacks begin here.
    SDL_PauseAudioDevice(_device, 0);
    return true;
}

void SoundMixer::advance(double milliseconds) {
    _samples.assign(static_cast<std::size_t>(milliseconds * Sound::FRAMES_PER_MS) * Sound::SIDES, 0);
    mix(_samples);
}

std::shared_ptr<SoundChannel> SoundMixer::play(
    std::shared_ptr<const Sound> sound, double start, int repeats, double volume) {
    // Only a sound played once from its beginning counts as an effect and can be refused for want
    // of room. The limit itself counts all channels, music too.
    const bool effect = start == 0 && repeats == 0;
    const std::lock_guard lock(_mutex);
    if (!_open || !sound || (effect && _channels.size() >= MOST_EFFECTS)) {
        return nullptr;
    }
    _channels.push_back(std::make_shared<SoundChannel>(std::move(sound), start, repeats, volume));
    return _channels.back();
}

void SoundMixer::muteOutput(bool mute) {
    const std::lock_guard lock(_mutex);
    _muted = mute;
    // What was stopped in silence has nothing to fade.
    std::erase_if(_channels, [](const auto& channel) { return channel->stopped(); });
}

void SoundMixer::mix(std::vector<float>& samples) {
    const std::lock_guard lock(_mutex);
    // No channel is asked for samples, so positions stand still and the block stays silent.
    if (_muted) {
        return;
    }
    std::erase_if(_channels, [&samples](const auto& channel) { return !channel->mixInto(samples); });
}
