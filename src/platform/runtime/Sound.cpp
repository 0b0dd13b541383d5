/*
 * Turns an MP3 file into a Sound of one of two kinds: up to ten seconds are decoded into samples
 * here, anything longer keeps the file's bytes for its channel to decode. An Error on the way ends
 * in null and a reason.
 */
#include "runtime/Sound.h"

#include "runtime/Error.h"
#include "runtime/Mp3Reader.h"

#include <SDL.h>

namespace {

constexpr std::size_t framesIn(double seconds) {
    return static_cast<std::size_t>(seconds * 1000 * Sound::FRAMES_PER_MS);
}

} // namespace

std::shared_ptr<const Sound> decodeSound(std::string_view file, std::string* error) {
    constexpr std::size_t LONGEST = framesIn(600);
    // 441000 frames, which makes at most 882000 samples for both sides.
    constexpr std::size_t LONGEST_EFFECT = framesIn(10);
    auto sound = std::make_shared<Sound>();
    if (!SDL_WasInit(SDL_INIT_AUDIO)) {
        return sound;
    }
    try {
        Mp3Reader reader(file);
        const std::size_t frames = reader.frames();
        if (frames == 0 || frames > LONGEST) {
            throw Error("Its length is wrong");
        }
        if (frames > LONGEST_EFFECT) {
            sound->music = file;
            return sound;
        }
        sound->samples.resize(frames * Sound::SIDES);
        std::size_t count = 0;
        while (count < sound->samples.size()) {
            const auto read = reader.read(std::span(sound->samples).subspan(count));
            if (read.empty()) {
                break;
            }
            count += read.size();
        }
        // The reader may end before the number of frames it gave. Without this cut the zeros of
        // the first resize would play as silence.
        sound->samples.resize(count);
        return sound;
    } catch (const Error& broken) {
        if (error) {
            *error = broken.what();
        }
        return nullptr;
    }
}
