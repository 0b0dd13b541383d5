#include "view/sound/MusicPlayer.h"

#include "runtime/Single.h"
#include "runtime/SoundMixer.h"
#include "view/sound/SoundController.h"

#include <limits>

namespace {

constexpr auto VOLUME = tweenProperty<&MusicPlayer::volume, &MusicPlayer::setVolume>;
constexpr int WITHOUT_END = std::numeric_limits<int>::max();
constexpr double FADE_TIME = 1;

} // namespace

void MusicPlayer::setSound(std::shared_ptr<const Sound> sound) {
    stop();
    _sound = std::move(sound);
    _position = 0;
}

void MusicPlayer::start(double volume, bool fadeIn) {
    stop();
    if (!_sound) {
        return;
    }
    auto& mixer = single<SoundMixer>();
    const double startVolume = fadeIn ? 0 : volume;
    if (_position > 0) {
        _channel = mixer.play(_sound, _position, 0, startVolume);
        if (_channel) {
            _channel->endedSignal.addFunction<&MusicPlayer::channel_endedHandler>(this);
        }
    }
    if (!_channel) {
        _channel = mixer.play(_sound, 0, WITHOUT_END, startVolume);
    }
    if (_channel && fadeIn) {
        _fade = tween(*this, {{VOLUME, volume}}, FADE_TIME, {.curve = "easeIn", .free = true});
    }
}

void MusicPlayer::stop() {
    _fade.stop();
    if (_channel) {
        _position = _channel->position();
        _channel->stop();
        _channel->endedSignal.removeFunction<&MusicPlayer::channel_endedHandler>(this);
        _channel.reset();
    }
}

double MusicPlayer::volume() const { return _channel ? _channel->volume() : 0; }

void MusicPlayer::setVolume(double volume) {
    if (_channel) {
        _channel->setVolume(volume);
    }
}

// Only a music that was taken up in the middle ends: from here on it repeats as a whole.
void MusicPlayer::channel_endedHandler() {
    _channel.reset();
    _position = 0;
    start(SoundController::DEFAULT_MUSIC_VOLUME, false);
}
