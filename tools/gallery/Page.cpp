/*
 * Places a page on the stage, gives it small labels, and paints the tiles that pages use as sample
 * pictures. The tiles are computed pixel by pixel into one bitmap, which becomes a texture atlas,
 * so they need no picture file. Pages reach them through tiles(), by name.
 */
#include "Page.h"

#include "display/Bitmap.h"
#include "display/TextField.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "runtime/Single.h"

#include <cmath>

namespace {

constexpr int TILE_WIDTH = 118;
constexpr int TILE_HEIGHT = 144;
constexpr int TILES = 8;

// How much of a pixel a shape covers whose edge is so far away.
double coverage(double distanceInside) { return std::clamp(distanceInside + 0.5, 0.0, 1.0); }

void drawTile(Bitmap& page, int left, std::uint32_t color) {
    constexpr double ROUNDING = 22;
    for (int y = 0; y < TILE_HEIGHT; ++y) {
        for (int x = 0; x < TILE_WIDTH; ++x) {
            const double fromCentreX = std::abs(x + 0.5 - TILE_WIDTH / 2.0);
            const double fromCentreY = std::abs(y + 0.5 - TILE_HEIGHT / 2.0);
            // Zero in the inner part, so only the corners are rounded: at the middle of the right
            // side beyondX is 21.5 and the pixel is fully covered, in the outermost corner the
            // distance is 30.4 and it stays empty.
            const double beyondX = std::max(0.0, fromCentreX - TILE_WIDTH / 2.0 + ROUNDING);
            const double beyondY = std::max(0.0, fromCentreY - TILE_HEIGHT / 2.0 + ROUNDING);
            const double tile = coverage(ROUNDING - std::hypot(beyondX, beyondY));
            const double disc = coverage(38 - std::hypot(fromCentreX, fromCentreY));
            const double light = 1 - 0.25 * y / TILE_HEIGHT;
            std::uint8_t* const pixel = &page.pixels[(std::size_t(y) * page.width + left + x) * 4];
            for (int part = 0; part < 3; ++part) {
                const double face = 250 * light;
                const double sign = (color >> (16 - 8 * part) & 0xFF) * light;
                // The colour is multiplied by the tile's coverage, as the alpha below is, so a
                // half covered pixel of the edge holds half the colour and alpha 127.
                pixel[part] = static_cast<std::uint8_t>(tile * (face + disc * (sign - face)));
            }
            pixel[3] = static_cast<std::uint8_t>(tile * 255);
        }
    }
}

struct PaintedTiles {
    PaintedTiles() {
        constexpr std::uint32_t COLORS[TILES] = {
            0xE23B3B, 0xF08A24, 0xF2C230, 0x5BB04A, 0x2FA8A0, 0x3C78D8, 0x7A4FC9, 0xD8559B};
        // Two columns stay free after each tile, so that smoothing at its edge doesn't pick up the
        // neighbour; tile 3 starts at 360.
        constexpr int STEP = TILE_WIDTH + 2;
        Bitmap page(TILES * STEP, TILE_HEIGHT);
        for (int i = 0; i < TILES; ++i) {
            drawTile(page, i * STEP, COLORS[i]);
        }
        atlas = std::make_unique<TextureAtlas>(std::make_shared<Texture>(page));
        for (int i = 0; i < TILES; ++i) {
            atlas->add("tile" + std::to_string(i), {double(i * STEP), 0, TILE_WIDTH, TILE_HEIGHT});
        }
    }

    std::unique_ptr<TextureAtlas> atlas;
};

} // namespace

void Page::arrange(double stageWidth, double stageHeight) {
    // Negative on a smaller stage, so that the page overhangs both sides equally.
    setPosition((stageWidth - SIZE) / 2, (stageHeight - SIZE) / 2);
}

void Page::addLabel(double x, double y, const std::string& text) {
    const auto label = add(x, y, create<TextField>(SIZE - x, 40, text));
    label->setSystemFont(28);
    label->setColor(0xC8D4E0);
    label->setHorizontalAlign(HorizontalAlign::LEFT);
    label->setTouchable(false);
}

const TextureAtlas& Page::tiles() { return *single<PaintedTiles>().atlas; }
