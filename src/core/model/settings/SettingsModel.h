#pragma once

#include "model/AbstractDelayedModel.h"

// Whether the player wants to hear music and sounds. Kept on the device.
class SettingsModel : public AbstractDelayedModel {
public:
    SettingsModel();

    bool playMusic() const { return _playMusic; }
    void setPlayMusic(bool playMusic);
    bool playSounds() const { return _playSounds; }
    void setPlaySounds(bool playSounds);

private:
    void saveToLocalStorage();

    bool _playMusic = true;
    bool _playSounds = true;
};
