#include "display/Bitmap.h"
#include "display/Image.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/Texture.h"
#include "runtime/Single.h"

#include <gtest/gtest.h>

namespace {

struct Pixel {
    int x;
    int y;
    std::uint32_t color;
};

// A window of 100 x 200 pixels, on which a pixel measures 15.36 units.
class RendererTest : public testing::Test {
protected:
    static constexpr double PIXEL = 15.36;

    RendererTest() { _screen.open("test", 100, 200); }

    void add(std::shared_ptr<DisplayObject> object) { _screen.stage().addChild(std::move(object)); }

    void expectPixels(const std::vector<Pixel>& pixels) {
        const Bitmap picture = _screen.picture();
        for (const auto& [x, y, color] : pixels) {
            EXPECT_EQ(picture.colorAt(x, y), color) << x << ", " << y;
        }
    }

    Screen& _screen = single<Screen>();
};

TEST_F(RendererTest, DrawsQuads) {
    const auto quad = create<Quad>(10 * PIXEL, 20 * PIXEL, 0xFF8000);
    quad->setX(50 * PIXEL);
    quad->setY(100 * PIXEL);
    add(quad);
    expectPixels({{50, 100, 0xFF8000}, {59, 119, 0xFF8000}, {49, 100, 0}, {60, 119, 0}, {59, 120, 0}});
}

} // namespace
