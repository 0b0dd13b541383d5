/*
 * Holds one sound, the channel that plays it, if any, and the position to go on from. stop() saves
 * the channel's position before letting it go, and start() plays from there at volume 0 and tweens
 * the volume up.
 */
#include "view/sound/MusicPlayer.h"

#include "runtime/Single.h"
#include "runtime/SoundMixer.h"

#include <limits>

namespace {

constexpr auto VOLUME = tweenProperty<&MusicPlayer::volume, &MusicPlayer::setVolume>;
constexpr int WITHOUT_END = std::numeric_limits<int>::max();

} // namespace

void MusicPlayer::setSound(std::shared_ptr<const Sound> sound) {
    stop();
    _sound = std::move(sound);
    // Has to follow stop(), which would otherwise leave the old music's position for the new one.
    _position = 0;
}

void MusicPlayer::start(double volume) {
    stop();
    if (!_sound) {
        return;
    }
    _channel = single<SoundMixer>().play(_sound, _position, WITHOUT_END, 0);
    if (_channel) {
        constexpr double FADE_TIME = 1;
        _fade = tween(*this, {{VOLUME, volume}}, FADE_TIME, {.curve = "easeIn", .free = true});
    }
}

void MusicPlayer::stop() {
    _fade.stop();
    if (_channel) {
        _position = _channel->position();
        _channel->stop();
        _channel.reset();
    }
}

double MusicPlayer::volume() const { return _channel ? _channel->volume() : 0; }

void MusicPlayer::setVolume(double volume) {
    if (_channel) {
        _channel->setVolume(volume);
    }
}
