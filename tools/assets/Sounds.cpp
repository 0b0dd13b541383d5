#include "Commands.h"
#include "Files.h"
#include "Score.h"
#include "Synthesizer.h"

#include <lame/lame.h>
#include <memory>
#include <stdexcept>

namespace {

constexpr auto SOUND_FONT = "/usr/share/sounds/sf3/MuseScore_General_Lite.sf3";

std::string encodeMp3(const std::vector<float>& samples) {
    const std::unique_ptr<lame_global_flags, int (*)(lame_global_flags*)> lame(lame_init(), lame_close);
    lame_set_in_samplerate(lame.get(), Score::RATE);
    lame_set_num_channels(lame.get(), 2);
    lame_set_VBR(lame.get(), vbr_mtrh);
    lame_set_VBR_quality(lame.get(), 2);
    if (lame_init_params(lame.get()) < 0) {
        throw std::runtime_error("the MP3 encoder refuses its settings");
    }

    std::string bytes(samples.size() + 16384, '\0'); // more than LAME asks for
    const auto place = reinterpret_cast<unsigned char*>(bytes.data());
    const int space = static_cast<int>(bytes.size());
    const int encoded = lame_encode_buffer_interleaved_ieee_float(
        lame.get(), samples.data(), static_cast<int>(samples.size() / 2), place, space);
    const int rest = encoded < 0 ? encoded : lame_encode_flush(lame.get(), place + encoded, space - encoded);
    // The first frame is kept free until now: it tells how much silence the encoder has added at both ends.
    // Without it every sound starts late, and music clicks where it loops.
    if (rest < 0 || lame_get_lametag_frame(lame.get(), place, bytes.size()) == 0) {
        throw std::runtime_error("the MP3 encoder fails");
    }
    bytes.resize(encoded + rest);
    return bytes;
}

} // namespace

void makeSound(const TableLine& line) {
    files::noteInput(SOUND_FONT);
    files::write(line.words[1], encodeMp3(synthesize(readScore(line.words[0]), SOUND_FONT)));
}
