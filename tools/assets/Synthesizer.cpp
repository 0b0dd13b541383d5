/*
 * Plays the events of a score through FluidSynth into one buffer of left and right samples, then
 * finishes that buffer. Synthesizer sets up one channel for each instrument and renders whole
 * blocks between events, so an event takes effect at the start of its block. synthesize asks for
 * extra time when the score loops, folds it back onto the beginning, cuts the sound to its length,
 * and then applies fade, gain and limits in that order.
 */
#include "Synthesizer.h"

#include "Score.h"

#include <algorithm>
#include <cmath>
#include <fluidsynth.h>
#include <memory>
#include <stdexcept>

namespace {

constexpr int LOOP_TAIL_SECONDS = 8;

// Makes a deleter type out of a C function, so that a unique_ptr needs no stored function pointer.
template <auto FREE>
struct Deleter {
    template <class T>
    void operator()(T* object) const {
        FREE(object);
    }
};

// A synthesizer whose channels hold the instruments of a score.
class Synthesizer {
public:
    Synthesizer(const std::vector<Score::Instrument>& instruments, const std::string& soundFont);

    std::vector<float> play(const std::vector<Score::Event>& events, int frames);

private:
    void perform(const Score::Event& event);

    // Declared before the synthesizer and so destroyed after it, as FluidSynth needs the settings
    // for as long as the synthesizer lives.
    std::unique_ptr<fluid_settings_t, Deleter<delete_fluid_settings>> _settings{new_fluid_settings()};
    std::unique_ptr<fluid_synth_t, Deleter<delete_fluid_synth>> _synth;
};

Synthesizer::Synthesizer(const std::vector<Score::Instrument>& instruments, const std::string& soundFont) {
    // Set before new_fluid_synth, which reads the sample rate and the number of channels when it
    // builds the synthesizer.
    const std::pair<const char*, double> numbers[] = {
        {"synth.gain", 1},
        {"synth.sample-rate", Score::RATE},
        {"synth.reverb.room-size", 0.5},
        {"synth.reverb.damp", 0.4},
        {"synth.reverb.width", 0.8},
        {"synth.reverb.level", 0.7},
    };
    for (const auto& [name, value] : numbers) {
        fluid_settings_setnum(_settings.get(), name, value);
    }
    fluid_settings_setint(_settings.get(), "synth.chorus.active", 0);
    fluid_settings_setint(_settings.get(), "synth.midi-channels", 32);
    // Samples are loaded when a program is selected, so the rest of the font takes no memory for
    // them.
    fluid_settings_setint(_settings.get(), "synth.dynamic-sample-loading", 1);
    _synth.reset(new_fluid_synth(_settings.get()));

    fluid_synth_t* synth = _synth.get();
    const int font = fluid_synth_sfload(synth, soundFont.c_str(), 0);
    if (font == FLUID_FAILED) {
        throw std::runtime_error(soundFont + ": no sound font");
    }
    fluid_synth_set_interp_method(synth, -1, FLUID_INTERP_HIGHEST);
    // The index of an instrument is its channel, and events name their instrument by that number.
    for (int channel = 0; channel < static_cast<int>(instruments.size()); ++channel) {
        const auto& [name, bank, program] = instruments[channel];
        if (fluid_synth_program_select(synth, channel, font, bank, program) != FLUID_OK) {
            throw std::runtime_error("the sound font lacks the instrument of the voice \"" + name + '"');
        }
        // A full bend is an octave either way: 8192 is the middle, 0 lies 12 semitones below it,
        // and 12288 lies 6 above.
        fluid_synth_pitch_wheel_sens(synth, channel, 12);
        fluid_synth_cc(synth, channel, 91, 0); // only the scores send to the room
    }
}

// Events must come in the order of their blocks, as the first one past the end stops the loop.
// Rounding up to whole blocks can give more than was asked for: with blocks of 64, 1000 frames
// become 1024. The caller cuts off the rest.
std::vector<float> Synthesizer::play(const std::vector<Score::Event>& events, int frames) {
    const int blocks = (frames + Score::BLOCK - 1) / Score::BLOCK;
    std::vector<float> samples(2 * Score::BLOCK * blocks);
    int done = 0;
    const auto playUntil = [&](int block) {
        float* place = samples.data() + 2 * Score::BLOCK * done;
        // Both channels write to the same place, the right one starting a float later, and each
        // steps by two; this puts left and right in turns.
        fluid_synth_write_float(_synth.get(), Score::BLOCK * (block - done), place, 0, 2, place, 1, 2);
        done = block;
    };
    for (const Score::Event& event : events) {
        if (event.block >= blocks) {
            break;
        }
        // Events of one block are all performed before any of it is rendered.
        if (event.block > done) {
            playUntil(event.block);
        }
        perform(event);
    }
    playUntil(blocks);
    return samples;
}

void Synthesizer::perform(const Score::Event& event) {
    fluid_synth_t* synth = _synth.get();
    switch (event.kind) {
    case Score::Event::NOTE_OFF:
        fluid_synth_noteoff(synth, event.channel, event.number);
        break;
    case Score::Event::CONTROLLER:
        fluid_synth_cc(synth, event.channel, event.number, event.value);
        break;
    case Score::Event::PITCH_BEND:
        fluid_synth_pitch_bend(synth, event.channel, event.value);
        break;
    case Score::Event::GENERATOR:
        fluid_synth_set_gen(synth, event.channel, event.number, static_cast<float>(event.value));
        break;
    case Score::Event::NOTE_ON:
        fluid_synth_noteon(synth, event.channel, event.number, event.value);
        break;
    }
}

} // namespace

std::vector<float> synthesize(const Score& score, const std::string& soundFont) {
    const int tail = score.loops ? LOOP_TAIL_SECONDS * Score::RATE : 0;
    std::vector<float> sound = Synthesizer(score.instruments, soundFont).play(score.events, score.frames + tail);

    // What rings on after the end of a loop is heard at its beginning.
    const std::size_t size = 2 * static_cast<std::size_t>(score.frames);
    // A loop shorter than the tail takes only as much as it has room for: 3 seconds of music get
    // the first 3 of the 8.
    for (std::size_t index = 0; index < std::min(size, 2 * static_cast<std::size_t>(tail)); ++index) {
        sound[index] += sound[size + index];
    }
    sound.resize(size);

    // Counts back from the end: with 4 fade frames the last four are multiplied by 0.75, 0.5, 0.25
    // and 0. The fade must not be longer than the score. With none the loop is skipped, and
    // nothing is divided by zero.
    for (int frame = 0; frame < score.fadeFrames; ++frame) {
        const float share = static_cast<float>(frame) / static_cast<float>(score.fadeFrames);
        sound[size - 2 - 2 * frame] *= share;
        sound[size - 1 - 2 * frame] *= share;
    }
    // The gain is in decibels: 20 multiplies by 10, and -20 by 0.1. What then passes full level is
    // cut to it.
    const float factor = static_cast<float>(std::pow(10, score.gain / 20));
    for (float& sample : sound) {
        sample = std::clamp(sample * factor, -1.0f, 1.0f);
    }
    return sound;
}
