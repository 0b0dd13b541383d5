#include "display/Bitmap.h"

#include "runtime/Error.h"

#include <SDL_image.h>
#include <memory>

namespace {

using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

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

} // namespace

std::optional<Bitmap> Bitmap::decode(std::string_view file) {
    const Surface decoded(
        IMG_Load_RW(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), 1), SDL_FreeSurface);
    if (!decoded) {
        return std::nullopt;
    }
    Bitmap bitmap(decoded->w, decoded->h);
    const Surface straight(SDL_CreateRGBSurfaceWithFormatFrom(bitmap.pixels.data(), bitmap.width, bitmap.height, 32,
                               bitmap.width * 4, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    SDL_SetSurfaceBlendMode(decoded.get(), SDL_BLENDMODE_NONE);
    if (!straight || SDL_BlitSurface(decoded.get(), nullptr, straight.get(), nullptr) != 0) {
        return std::nullopt;
    }
    premultiply(bitmap.pixels);
    return bitmap;
}

std::uint32_t Bitmap::colorAt(int x, int y) const {
    const std::uint8_t* const pixel = &pixels[(std::size_t(y) * width + x) * 4];
    return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
}

void Bitmap::savePng(const std::string& path) const {
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(pixels.data()), width, height,
                              32, width * 4, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), path.c_str()) != 0) {
        throw Error("Can't save the picture " + path + ": " + SDL_GetError());
    }
}
