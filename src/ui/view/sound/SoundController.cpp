/*
 * Keeps the two switches and the music player in one shared state behind static functions. A
 * switch that changes is written there and handed to the settings model through a stored callback,
 * and the music switch also starts or stops the player. Sounds go straight to the mixer, while
 * music goes through the player, which remembers its position. setSettingsModel() has to come
 * before any change that is to be stored, since it binds the callbacks.
 */
#include "view/sound/SoundController.h"

#include "display/Screen.h"
#include "model/settings/SettingsModel.h"
#include "runtime/Single.h"
#include "runtime/SoundMixer.h"
#include "view/sound/MusicPlayer.h"

namespace {

struct SoundState : Disposable {
    SoundState() {
        single<Screen>().deactivatedSignal.addFunction<&SoundState::mute>(this);
        single<Screen>().activatedSignal.addFunction<&SoundState::unmute>(this);
    }

    bool soundEnabled = false;
    bool musicEnabled = true;
    Callback<bool> storeSoundEnabled;
    Callback<bool> storeMusicEnabled;
    MusicPlayer music;

    // Silence in the background is no setting of the player's.
    void mute() { single<SoundMixer>().muteOutput(true); }
    void unmute() { single<SoundMixer>().muteOutput(false); }
};

SoundState& state() { return single<SoundState>(); }

} // namespace

// Takes over the switches, but neither starts nor stops music.
void SoundController::setSettingsModel(SettingsModel& settingsModel) {
    state().soundEnabled = settingsModel.playSounds();
    state().musicEnabled = settingsModel.playMusic();
    state().storeSoundEnabled = Callback<bool>::to<&SettingsModel::setPlaySounds>(&settingsModel);
    state().storeMusicEnabled = Callback<bool>::to<&SettingsModel::setPlayMusic>(&settingsModel);
}

bool SoundController::soundEnabled() { return state().soundEnabled; }

// Decides about sounds that are started later; those already playing are not stopped here.
void SoundController::setSoundEnabled(bool enabled) {
    if (enabled == state().soundEnabled) {
        return;
    }
    state().soundEnabled = enabled;
    state().storeSoundEnabled(enabled);
}

bool SoundController::toggleSound() {
    setSoundEnabled(!soundEnabled());
    return soundEnabled();
}

bool SoundController::musicEnabled() { return state().musicEnabled; }

void SoundController::setMusicEnabled(bool enabled) {
    // Without this, switching on music that is already on would stop it and fade it in anew.
    if (enabled == state().musicEnabled) {
        return;
    }
    state().musicEnabled = enabled;
    state().storeMusicEnabled(enabled);
    enabled ? state().music.start(DEFAULT_MUSIC_VOLUME) : state().music.stop();
}

bool SoundController::toggleMusic() {
    setMusicEnabled(!musicEnabled());
    return musicEnabled();
}

std::shared_ptr<SoundChannel> SoundController::playSound(
    const std::shared_ptr<const Sound>& sound, double start, int repeats, double volume) {
    return soundEnabled() && sound ? single<SoundMixer>().play(sound, start, repeats, volume) : nullptr;
}

std::shared_ptr<SoundChannel> SoundController::playMusic(std::shared_ptr<const Sound> sound) {
    // The sound is set even when music is off, so that switching it on later starts this music and
    // not the one before.
    state().music.setSound(std::move(sound));
    if (musicEnabled()) {
        state().music.start(DEFAULT_MUSIC_VOLUME);
    }
    return state().music.channel();
}
