#include "display/PictureHead.h"

#include <string>

namespace {

using namespace std::string_view_literals;

constexpr auto PNG = "\x89PNG\r\n\x1A\n\0\0\0\rIHDR"sv;
constexpr auto JPG = "\xFF\xD8"sv;
constexpr auto END_OF_JPG = "\xFF\xD9"sv;

int byteAt(std::string_view file, std::size_t index) { return static_cast<unsigned char>(file[index]); }

int numberAt(std::string_view file, std::size_t index) { return byteAt(file, index) << 8 | byteAt(file, index + 1); }

// A JPG is a row of segments, each with a marker and its length, until the pixels begin. There no marker can stand but
// that of the end.
std::optional<PictureHead> readJpg(std::string_view file) {
    constexpr int START_OF_PIXELS = 0xDA;
    std::optional<PictureHead> head;
    std::size_t segment = JPG.size();
    while (segment + 9 < file.size() && byteAt(file, segment) == 0xFF) {
        const int marker = byteAt(file, segment + 1);
        if (marker == START_OF_PIXELS) {
            return file.find(END_OF_JPG, segment) == file.npos ? std::nullopt : head;
        }
        const bool isFrame = marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
        if (isFrame) {
            head = {PictureFormat::JPG, numberAt(file, segment + 7), numberAt(file, segment + 5)};
        }
        segment += marker == 0xFF ? 1 : 2 + numberAt(file, segment + 2); // a lone 0xFF fills a gap
    }
    return std::nullopt;
}

} // namespace

std::optional<PictureHead> readPictureHead(std::string_view file) {
    constexpr std::size_t SIZE = PNG.size();
    if (file.starts_with(PNG) && file.size() > SIZE + 8) {
        const bool small = numberAt(file, SIZE) == 0 && numberAt(file, SIZE + 4) == 0; // sides have 32 bits
        return small ? std::optional(
                           PictureHead{PictureFormat::PNG, numberAt(file, SIZE + 2), numberAt(file, SIZE + 6)})
                     : std::nullopt;
    }
    return file.starts_with(JPG) ? readJpg(file) : std::nullopt;
}
