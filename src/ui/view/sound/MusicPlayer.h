#pragma once

#include "runtime/Disposable.h"
#include "tween/Tween.h"

class SoundChannel;
struct Sound;

// Plays one music without end, and knows where to go on.
class MusicPlayer : public Disposable {
public:
    // Silences the music before. The new one begins at its beginning.
    void setSound(std::shared_ptr<const Sound> sound);

    // Goes on where the music was stopped, and fades in.
    void start(double volume);
    void stop();

    // None in silence.
    const std::shared_ptr<SoundChannel>& channel() const { return _channel; }
    double volume() const;
    void setVolume(double volume);

private:
    std::shared_ptr<const Sound> _sound;
    std::shared_ptr<SoundChannel> _channel;
    double _position = 0; // milliseconds; 0 is from the start
    TweenHandle _fade;
};
