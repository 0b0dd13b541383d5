#pragma once

#include <string>
#include <vector>

// Notes, worked out to what a synthesizer does and when. art/sounds/format.md tells how they are written.
struct Score {
    static constexpr int RATE = 44100;
    static constexpr int BLOCK = 64; // frames: everything happens at the beginning of a block

    struct Instrument {
        std::string name;
        int bank;
        int program;
    };

    struct Event {
        enum Kind { NOTE_OFF, CONTROLLER, PITCH_BEND, GENERATOR, NOTE_ON }; // in this order within a block

        int block;
        Kind kind;
        int channel;
        int number; // of the key, the controller or the generator
        int value;
    };

    std::vector<Instrument> instruments; // one for each channel
    std::vector<Event> events;
    int frames = 0;
    int fadeFrames = 0;
    double gain = 0; // in dB
    bool loops = false;
};

Score readScore(const std::string& file);
