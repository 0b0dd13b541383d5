#pragma once

#include <memory>

class SettingsModel;
class SoundChannel;
struct Sound;

// Plays all sounds of the game and one music at a time, as the player's settings allow.
class SoundController {
public:
    static constexpr double DEFAULT_MUSIC_VOLUME = 0.4;

    // Until it has come there is music, but no sound. What the player switches is stored there.
    static void setSettingsModel(SettingsModel& settingsModel);

    static bool soundEnabled();
    static void setSoundEnabled(bool enabled);
    static bool toggleSound(); // these tell the new state

    // Music that is switched on again goes on where it was.
    static bool musicEnabled();
    static void setMusicEnabled(bool enabled);
    static bool toggleMusic();

    // None when sounds are off, or there is no such sound. The start is told in milliseconds.
    static std::shared_ptr<SoundChannel> playSound(
        const std::shared_ptr<const Sound>& sound, double start = 0, int repeats = 0, double volume = 1);

    // From its beginning, again and again, in place of the music before. None when music is off.
    static std::shared_ptr<SoundChannel> playMusic(std::shared_ptr<const Sound> sound);
};
