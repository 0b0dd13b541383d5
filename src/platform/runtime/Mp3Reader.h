#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>

struct mpg123_handle_struct;

// Decodes an MP3 file in memory bit by bit, into samples as a Sound has them.
class Mp3Reader {
public:
    // The bytes stay where they are. Throws an Error when they are no MP3 file.
    explicit Mp3Reader(std::string_view file);
    Mp3Reader(const Mp3Reader&) = delete;
    Mp3Reader& operator=(const Mp3Reader&) = delete;

    // In the whole file, for one side.
    std::size_t frames() const;
    void seek(std::size_t frame);
    // The next samples, as many as there are: none at the end.
    std::span<const std::int16_t> read(std::span<std::int16_t> samples);

private:
    std::string_view _file;
    std::size_t _position = 0;
    std::unique_ptr<mpg123_handle_struct, void (*)(mpg123_handle_struct*)> _decoder;
};
