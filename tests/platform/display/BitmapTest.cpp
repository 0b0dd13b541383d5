/*
 * Saves a real JPG through SDL, decodes it whole, and then checks that empty, foreign, cut-off or
 * oversized input yields no bitmap.
 */
#include "display/Bitmap.h"
#include "runtime/Files.h"
#include "runtime/Single.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

namespace {

std::string jpgFile() {
    const std::string path = single<Files>().makeTemporaryFolder() + "picture.jpg";
    SDL_Surface* const picture = SDL_CreateRGBSurfaceWithFormat(0, 64, 32, 24, SDL_PIXELFORMAT_RGB24);
    IMG_SaveJPG(picture, path.c_str(), 90);
    SDL_FreeSurface(picture);
    return single<Files>().read(path).bytes;
}

TEST(Bitmap, ReadsWholePngAndJpgFilesOnly) {
    const std::string jpg = jpgFile();
    const auto picture = Bitmap::decode(jpg);
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->width, 64);
    EXPECT_EQ(picture->height, 32);

    std::string hugeJpg = jpg;
    // Five bytes on from the start of the marker, past its length and precision, stand height and
    // width with two bytes each; 0x7530 makes both 30000.
    hugeJpg.replace(jpg.find("\xFF\xC0") + 5, 4, "\x75\x30\x75\x30"); // its sides
    // The explicit length of 29 keeps the zero bytes of the PNG header, where a plain literal
    // would end at the first one.
    const std::string broken[] = {
        "",
        "/* XPM */ static char* a[] = {\"1 1 1 1\", \"a c #FFFFFF\", \"a\"};",
        std::string("\x89PNG\r\n\x1A\n\0\0\0\rIHDR\0\0\x75\x30\0\0\x75\x30\x08\x06\0\0\0", 29) + std::string(50, 'x'),
        jpg.substr(0, jpg.size() - 10),
        hugeJpg,
    };
    for (const std::string& file : broken) {
        EXPECT_FALSE(Bitmap::decode(file)) << &file - broken;
    }
}

} // namespace
