/*
 * Lets mpg123 decode from bytes in memory, through two callbacks that stand in for reading and
 * seeking in a file. The constructor fixes the output to 16-bit stereo at the rate of Sound,
 * whatever the file has. After that, seek() and read() move the decoder, which in turn moves the
 * position in the bytes.
 */
#include "runtime/Mp3Reader.h"

#include "runtime/Error.h"
#include "runtime/Sound.h"

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <mpg123.h>

Mp3Reader::Mp3Reader(std::string_view file) : _file(file), _decoder(mpg123_new(nullptr, nullptr), &mpg123_delete) {
    constexpr long RATE = static_cast<long>(Sound::FRAMES_PER_MS * 1000);
    const auto readBytes = [](void* reader, void* bytes, std::size_t count) -> ssize_t {
        auto& self = *static_cast<Mp3Reader*>(reader);
        // The position never passes the end, so this can't wrap around. At the end the count is 0,
        // which tells mpg123 that the file is over.
        count = std::min(count, self._file.size() - self._position);
        std::memcpy(bytes, self._file.data() + self._position, count);
        self._position += count;
        return static_cast<ssize_t>(count);
    };
    const auto seekByte = [](void* reader, off_t offset, int from) -> off_t {
        auto& self = *static_cast<Mp3Reader*>(reader);
        const std::size_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? self._position : self._file.size();
        const auto target = static_cast<off_t>(start) + offset;
        // The very end is a valid target. A refused one leaves the position as it was.
        if (target < 0 || target > static_cast<off_t>(self._file.size())) {
            return -1;
        }
        self._position = static_cast<std::size_t>(target);
        return target;
    };
    mpg123_handle* const decoder = _decoder.get();
    mpg123_param(decoder, MPG123_ADD_FLAGS, MPG123_QUIET | MPG123_FORCE_STEREO, 0);
    mpg123_param(decoder, MPG123_FORCE_RATE, RATE, 0);
    mpg123_format_none(decoder);
    mpg123_format(decoder, RATE, MPG123_STEREO, MPG123_ENC_SIGNED_16);
    long rate = 0;
    int sides = 0;
    int encoding = 0;
    // The callbacks must be in place before the opening, which hands them this object's address.
    // Asking for the format makes the decoder look for a first frame.
    if (mpg123_replace_reader_handle(decoder, readBytes, seekByte, nullptr) != MPG123_OK ||
        mpg123_open_handle(decoder, this) != MPG123_OK ||
        mpg123_getformat(decoder, &rate, &sides, &encoding) != MPG123_OK) {
        throw Error(std::string("No MP3 file: ") + mpg123_strerror(decoder));
    }
}

std::size_t Mp3Reader::frames() const {
    // Goes through the whole file, since the length would otherwise be an estimate.
    mpg123_scan(_decoder.get());
    return static_cast<std::size_t>(std::max<off_t>(0, mpg123_length(_decoder.get())));
}

void Mp3Reader::seek(std::size_t frame) { mpg123_seek(_decoder.get(), static_cast<off_t>(frame), SEEK_SET); }

std::span<const std::int16_t> Mp3Reader::read(std::span<std::int16_t> samples) {
    std::size_t bytes = 0;
    mpg123_read(_decoder.get(), samples.data(), samples.size_bytes(), &bytes);
    // 4096 bytes make 2048 samples, which are 1024 for each side.
    return samples.first(bytes / sizeof samples[0]);
}
