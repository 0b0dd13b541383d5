/*
 * Encoded pictures become plain RGBA pixels here, and such pixels become PNG files. Decoding reads
 * the measures from the head first, lets SDL_image decode, brings the result into one byte order
 * and multiplies the colours by alpha. Saving encodes into memory and then writes the file in one
 * go.
 */
#include "display/Bitmap.h"

#include "display/PictureHead.h"
#include "runtime/Error.h"
#include "runtime/Files.h"
#include "runtime/Single.h"

#include <SDL_image.h>
#include <algorithm>
#include <filesystem>
#include <memory>

namespace {

using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

// Adding 127 rounds to the nearest value: 100 at alpha 130 gives 13127 / 255 = 51, where plain
// division would give 50. Opaque pixels stay as they are.
void premultiply(std::vector<std::uint8_t>& pixels) {
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        const int alpha = pixels[i + 3];
        if (alpha < 255) {
            for (std::size_t part = i; part < i + 3; ++part) {
                pixels[part] = static_cast<std::uint8_t>((pixels[part] * alpha + 127) / 255);
            }
        }
    }
}

Surface decodeSurface(std::string_view file) {
    constexpr int LONGEST_SIDE = 4096; // that every phone can show
    const auto head = readPictureHead(file);
    // Checked before decoding, so that a huge picture costs no memory: 4096 by 4096 passes, 4097
    // by 1 doesn't.
    if (!head || std::min(head->width, head->height) <= 0 || std::max(head->width, head->height) > LONGEST_SIDE) {
        return {nullptr, SDL_FreeSurface};
    }
    // Reads straight from the caller's bytes. The loaders leave the stream open, so it is closed
    // here.
    const std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)> source(
        SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), SDL_RWclose);
    const auto load = head->format == PictureFormat::PNG ? IMG_LoadPNG_RW : IMG_LoadJPG_RW;
    Surface decoded(load(source.get()), SDL_FreeSurface);
    // RGBA32 means the bytes red, green, blue, alpha in this order on every processor. If the
    // conversion fails, the surface becomes null and decode returns none.
    if (decoded && decoded->format->format != SDL_PIXELFORMAT_RGBA32) {
        decoded.reset(SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0));
    }
    return decoded;
}

} // namespace

std::optional<Bitmap> Bitmap::decode(std::string_view file) {
    const Surface decoded = decodeSurface(file);
    if (!decoded) {
        return std::nullopt;
    }
    Bitmap bitmap;
    bitmap.width = decoded->w;
    bitmap.height = decoded->h;
    const auto* const pixels = static_cast<const std::uint8_t*>(decoded->pixels); // without gaps between the rows
    bitmap.pixels.assign(pixels, pixels + std::size_t(bitmap.width) * bitmap.height * 4);
    premultiply(bitmap.pixels);
    return bitmap;
}

// The caller keeps x and y inside the picture. At a width of 10, the pixel (2, 1) starts at byte
// 48.
std::uint32_t Bitmap::colorAt(int x, int y) const {
    const std::uint8_t* const pixel = &pixels[(std::size_t(y) * width + x) * 4];
    return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
}

void Bitmap::savePng(const std::string& path) const {
    // The surface borrows the pixels and doesn't free them.
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(pixels.data()), width, height,
                              32, width * 4, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    std::string file;
    // A stream that can only write, each piece being appended to the string. It has no close
    // function, hence SDL_FreeRW.
    const std::unique_ptr<SDL_RWops, void (*)(SDL_RWops*)> target(SDL_AllocRW(), SDL_FreeRW);
    target->hidden.unknown.data1 = &file;
    target->write = [](SDL_RWops* self, const void* bytes, std::size_t size, std::size_t count) {
        static_cast<std::string*>(self->hidden.unknown.data1)->append(static_cast<const char*>(bytes), size * count);
        return count;
    };
    if (!surface || IMG_SavePNG_RW(surface.get(), target.get(), 0) != 0) {
        throw Error("Can't save the picture " + path + ": " + SDL_GetError());
    }
    // Reached only with a complete PNG, so a failed encoding leaves an existing file untouched.
    if (const auto written = single<Files>().write(std::filesystem::absolute(path), file); !written) {
        throw Error("Can't save the picture " + path + ": " + written.error);
    }
}
