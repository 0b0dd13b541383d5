/*
 * Turns a written score into a list of synthesizer events, timed in blocks. readScore() passes
 * each line's words to a ScoreReader in file order, which matters because tempo, swing and a
 * voice's options affect only the lines read after them. Controls become events at once, but notes
 * wait until their voice ends, since a later note can shorten an earlier one. finish() ends the
 * last voice, sorts the events and moves the score out, so it is the last call on a reader.
 */
#include "Score.h"

#include "Files.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <map>
#include <sstream>
#include <stdexcept>

namespace {

using Words = std::vector<std::string>;

Words wordsOf(const std::string& line) {
    std::istringstream stream(line);
    Words words;
    // A # opens a comment only at the start of a word, so the sharp in "c#4" stays.
    for (std::string word; stream >> word && word[0] != '#';) {
        words.push_back(word);
    }
    return words;
}

// An empty text gives no parts, and a separator at the end adds no empty one: "2.5:" is a single
// part, which setting() then refuses.
Words partsOf(const std::string& text, char separator) {
    std::istringstream stream(text);
    Words parts;
    for (std::string part; std::getline(stream, part, separator);) {
        parts.push_back(part);
    }
    return parts;
}

double number(const std::string& text) {
    double value = 0;
    const char* end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, value);
    // The whole text has to be used up, so "12x" is refused as well as an empty text.
    if (result.ec != std::errc() || result.ptr != end) {
        throw std::runtime_error('"' + text + "\" is no number");
    }
    return value;
}

// "level=-6" or "2.5:0.8"
std::pair<std::string, double> setting(const std::string& word, char separator) {
    const Words parts = partsOf(word, separator);
    if (parts.size() != 2) {
        throw std::runtime_error('"' + word + "\" is no pair");
    }
    return {parts[0], number(parts[1])};
}

// Halves go up, whatever the last digit says.
int nearest(double value) { return static_cast<int>(std::floor(value + 0.500001)); }

// A second is 689.0625 blocks, so second 1 falls on block 689. No event can be placed more finely
// than a block, about 1.45 ms.
int blockAt(double seconds) { return nearest(seconds * Score::RATE / Score::BLOCK); }

// A note is a letter, any signs and a single octave digit: "c4" is 12 × 5 + 0 = 60. The first
// letter isn't searched for signs, so "bb3" has one flat and gives 12 × 4 + 11 - 1 = 58.
int keyOf(const std::string& name) {
    if (std::isdigit(static_cast<unsigned char>(name[0]))) {
        return static_cast<int>(number(name)); // a drum
    }
    static const std::map<char, int> steps{{'c', 0}, {'d', 2}, {'e', 4}, {'f', 5}, {'g', 7}, {'a', 9}, {'b', 11}};
    const auto step = steps.find(name[0]);
    if (step == steps.end() || name.size() < 2) {
        throw std::runtime_error('"' + name + "\" is no note");
    }
    const std::string signs = name.substr(1, name.size() - 2);
    const auto sharps = std::ranges::count(signs, '#');
    const auto flats = std::ranges::count(signs, 'b');
    const int octave = static_cast<int>(number(name.substr(name.size() - 1)));
    return 12 * (octave + 1) + step->second + static_cast<int>(sharps - flats);
}

class ScoreReader {
public:
    void read(const Words& words);
    Score finish();

private:
    // Start and stop are in blocks.
    struct Note {
        int start;
        int stop;
        int key;
        int velocity;
    };

    void beginVoice(const Words& words);
    void endVoice();
    void addNotes(double beat, const Words& words);
    void addChord(const std::string& names, double begin, double seconds, int velocity);
    void addCurve(const std::string& name, const Words& points);
    void addControl(int block, const std::string& name, double value);

    double seconds(double beat) const;
    double chance();

    Score _score;
    std::map<std::string, double> _settings{
        {"tempo", 60}, {"bar", 4}, {"swing", 0.5}, {"length", 0}, {"gain", 0}, {"fade", 0}};
    // Each reader starts from the same number, so a score's small irregularities come out alike
    // every time.
    std::int64_t _random = 1;

    // The voice that is being read.
    std::map<std::string, double> _options;
    int _velocity = 0;
    std::vector<Note> _notes;
};

// Needs at least one word; readScore() leaves out empty lines. A first word that is no keyword is
// read as the beat where notes begin.
void ScoreReader::read(const Words& words) {
    const std::string& first = words[0];
    const Words rest(words.begin() + 1, words.end());
    if (first == "loop") {
        _score.loops = true;
        return;
    }
    if (rest.empty()) {
        throw std::runtime_error("nothing follows \"" + first + '"');
    }
    if (_settings.count(first)) {
        _settings[first] = number(rest[0]);
    } else if (first == "voice") {
        beginVoice(rest);
    } else if (_score.instruments.empty()) {
        // Curves and notes belong to the latest voice. Without one, their channel would be -1.
        throw std::runtime_error("\"" + first + "\" needs a voice before it");
    } else if (first == "volume" || first == "pan" || first == "bend" || first == "tone") {
        addCurve(first, rest);
    } else {
        addNotes(number(first), rest);
    }
}

Score ScoreReader::finish() {
    endVoice();
    // In a block, a key is released before it is struck again, and controls are set before the
    // notes that need them. The sort is stable, so of two values for one control in the same
    // block, the one added later stays last.
    std::ranges::stable_sort(_score.events, [](const auto& left, const auto& right) {
        return std::pair(left.block, left.kind) < std::pair(right.block, right.kind);
    });
    // The length is told in beats but the fade in seconds, and the fade can't outlast the piece.
    _score.frames = nearest(seconds(_settings["length"]) * Score::RATE);
    _score.fadeFrames = std::min(_score.frames, nearest(_settings["fade"] * Score::RATE));
    _score.gain = _settings["gain"];
    return std::move(_score);
}

void ScoreReader::beginVoice(const Words& words) {
    // Must come before the new instrument is added: endVoice() takes the last instrument as its
    // channel, so the old notes would otherwise go to the new voice.
    endVoice();
    const Words place = partsOf(words.size() > 1 ? words[1] : "", ':');
    if (place.size() != 2) {
        throw std::runtime_error("a voice needs a name and BANK:PROGRAM");
    }
    _score.instruments.push_back({words[0], static_cast<int>(number(place[0])), static_cast<int>(number(place[1]))});
    _velocity = 80;
    _options = {{"level", 0}, {"pan", 0}, {"reverb", 0}, {"tone", 0}, {"attack", 1}, {"release", 1}, {"hold", 1},
        {"strum", 0}, {"late", 0}, {"human", 0}};
    for (auto word = words.begin() + 2; word != words.end(); ++word) {
        const auto [name, value] = setting(*word, '=');
        if (!_options.count(name)) {
            throw std::runtime_error("no voice has the option \"" + name + '"');
        }
        _options[name] = value;
    }
    // These apply from the very beginning, wherever the voice starts. The other four options are
    // used by addChord() for each note.
    for (const auto name : {"level", "pan", "reverb", "tone", "attack", "release"}) {
        addControl(0, name, _options[name]);
    }
}

// A note ends where its key is struck again.
void ScoreReader::endVoice() {
    const int channel = static_cast<int>(_score.instruments.size()) - 1;
    // Goes from the last note to the first, so `struck` holds the next start of each key. If key
    // 60 sounds from block 0 to 100 and again from 50 to 120, the second note keeps its end and
    // the first stops at 50.
    std::ranges::sort(_notes, [](const Note& left, const Note& right) {
        return std::pair(left.start, left.stop) > std::pair(right.start, right.stop);
    });
    std::map<int, int> struck;
    for (const Note& note : _notes) {
        const auto next = struck.find(note.key);
        const int stop = next == struck.end() ? note.stop : std::min(note.stop, next->second);
        struck[note.key] = note.start;
        _score.events.push_back({note.start, Score::Event::NOTE_ON, channel, note.key, note.velocity});
        // A note lasts at least one block. With both events in the same block, the release would
        // be sorted before the strike and the note would never end.
        _score.events.push_back({std::max(note.start + 1, stop), Score::Event::NOTE_OFF, channel, note.key, 0});
    }
    _notes.clear();
}

void ScoreReader::addNotes(double beat, const Words& words) {
    const bool repeated = words[0][0] == 'x';
    const int times = repeated ? static_cast<int>(number(words[0].substr(1))) : 1;
    // A length holds for the notes after it, even into the next repeat: "c4:0.5 e4 g4:2" takes
    // 0.5, 0.5 and 2 beats. It starts at 1 again on each line, while a velocity set with @ lasts
    // until the voice ends or another is set.
    double length = 1;
    // A line can begin inside a bar: from beat 6, with 4 beats to a bar, this is 1, and the first
    // bar line is expected at beat 8.
    double bar = std::floor(beat / _settings["bar"]);
    for (int time = 0; time < times; ++time) {
        for (auto word = words.begin() + repeated; word != words.end(); ++word) {
            if (*word == "|") {
                bar += 1;
                // A bar line takes no time and only checks the count. The tolerance absorbs
                // rounding in summed lengths.
                if (std::fabs(beat - bar * _settings["bar"]) > 1e-6) {
                    throw std::runtime_error("the bar line stands at beat " + std::to_string(beat));
                }
                continue;
            }
            if (word->front() == '@') {
                _velocity = static_cast<int>(number(word->substr(1)));
                continue;
            }
            const auto louder = std::ranges::count(*word, '\'');
            const auto softer = std::ranges::count(*word, ',');
            // Takes the loudness marks off the end. A word made of marks alone becomes empty and
            // is refused below.
            const Words note = partsOf(word->substr(0, word->find_last_not_of("',") + 1), ':');
            if (note.empty()) {
                throw std::runtime_error('"' + *word + "\" is no note");
            }
            if (note.size() > 1) {
                length = number(note[1]);
            }
            const double begin = seconds(beat);
            beat += length;
            if (note[0] != "-") {
                // The duration is the difference between two moments, because with swing equal
                // lengths in beats can differ in seconds. Each ' adds 12 to the velocity and each
                // , takes 12 away.
                addChord(note[0], begin, seconds(beat) - begin, _velocity + 12 * static_cast<int>(louder - softer));
            }
        }
    }
}

void ScoreReader::addChord(const std::string& names, double begin, double seconds, int velocity) {
    begin += _options["late"];
    for (const std::string& name : partsOf(names, '+')) {
        // Every note of a chord draws its own two chances, first for time, then for force; another
        // order would change how existing scores sound. At "human" 1 they shift it by up to 12 ms
        // and 8 steps of velocity.
        const double start = std::max(0.0, begin + 0.012 * _options["human"] * chance());
        const int force = nearest(velocity + 8 * _options["human"] * chance());
        const double stop = start + seconds * _options["hold"];
        // The velocity stays above 0, since MIDI takes a strike with velocity 0 as a release.
        _notes.push_back({blockAt(start), blockAt(stop), keyOf(name), std::clamp(force, 1, 127)});
        begin += _options["strum"];
    }
}

void ScoreReader::addCurve(const std::string& name, const Words& words) {
    std::vector<std::pair<int, double>> points;
    for (const std::string& word : words) {
        const auto [beat, value] = setting(word, ':');
        points.emplace_back(blockAt(seconds(number(beat))), value);
    }
    for (std::size_t index = 1; index < points.size(); ++index) {
        const auto [first, from] = points[index - 1];
        const auto [last, to] = points[index];
        // Sets a value in each block but the last, where the next stretch begins: from 0 at block
        // 0 to 1 at block 4 come 0, 0.25, 0.5 and 0.75, and the final 1 is added after the loops.
        // Two points in one block make a jump, with no division by zero.
        for (int block = first; block < last; ++block) {
            addControl(block, name, from + (to - from) * (block - first) / (last - first));
        }
    }
    addControl(points.back().first, name, points.back().second);
}

// Converts a value from the score's units to the synthesizer's whole numbers. A level of 0 dB
// gives 127 and -6 gives 127 × 10^-0.15, about 90; a pan from -1 to 1 gives 1 to 127; a bend of 12
// gives 16383 and of 0 the middle, 8192.
void ScoreReader::addControl(int block, const std::string& name, double value) {
    const int channel = static_cast<int>(_score.instruments.size()) - 1;
    const auto add = [&](Score::Event::Kind kind, int number, double setting) {
        _score.events.push_back({block, kind, channel, number, nearest(setting)});
    };
    if (name == "level") {
        add(Score::Event::CONTROLLER, 7, 127 * std::pow(10, value / 40));
    } else if (name == "volume") {
        add(Score::Event::CONTROLLER, 11, 127 * std::sqrt(value));
    } else if (name == "pan") {
        add(Score::Event::CONTROLLER, 10, 64 + nearest(63 * value));
    } else if (name == "bend") {
        add(Score::Event::PITCH_BEND, 0, 8192 + nearest(8191 * value / 12));
    } else if (name == "reverb") {
        add(Score::Event::GENERATOR, 16, 1000 * value);
    } else if (name == "tone") {
        add(Score::Event::GENERATOR, 8, 1200 * value);
    } else {
        // Attack and release are factors, so 1 changes nothing, 2 gives 1200 and 0.5 gives -1200.
        // They must be above 0 to have a logarithm.
        add(Score::Event::GENERATOR, name == "attack" ? 34 : 38, 1200 * std::log2(value));
    }
}

// Swing moves the middle of a beat and leaves whole beats in place. At tempo 60 and swing 0.67,
// beat 1.5 falls at 1.67 seconds; 0.5 keeps the halves even.
double ScoreReader::seconds(double beat) const {
    const double half = 2 * (beat - std::floor(beat));
    const double swing = _settings.at("swing");
    const double swung = half < 1 ? half * swing : swing + (half - 1) * (1 - swing);
    return (std::floor(beat) + swung) * 60 / _settings.at("tempo");
}

// Gives a number between -1 and 1. The state never becomes 0, where it would stay, as the modulus
// is prime; the product needs the 64 bits.
double ScoreReader::chance() {
    _random = _random * 16807 % 2147483647;
    return static_cast<double>(_random) / 2147483647 * 2 - 1;
}

} // namespace

Score readScore(const std::string& file) {
    std::istringstream lines(files::read(file));
    ScoreReader reader;
    int lineNumber = 0;
    for (std::string line; std::getline(lines, line);) {
        // Empty lines and comments count too, so that an error names the line as an editor shows
        // it.
        ++lineNumber;
        try {
            if (const Words words = wordsOf(line); !words.empty()) {
                reader.read(words);
            }
        } catch (const std::runtime_error& error) {
            throw std::runtime_error(file + ':' + std::to_string(lineNumber) + ": " + error.what());
        }
    }
    return reader.finish();
}
