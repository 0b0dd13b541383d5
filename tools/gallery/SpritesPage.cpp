/*
 * Shows what images and quads can do, row by row: scale, rotation, alpha and tint, smoothing, and
 * colours at the corners. The upper three rows use sprite(), which sets each tile on a grid. All
 * is laid out once in the constructor; afterwards only the last tile of the second row moves,
 * turned by the frame signal.
 */
#include "Page.h"

#include "display/Image.h"
#include "display/TextureAtlas.h"

#include <numbers>

namespace {

class SpritesPage : public Page {
public:
    SpritesPage() {
        addLabel(60, 120, "scaled, and mirrored both ways");
        for (int i = 0; i < 6; ++i) {
            // From 0.4 to 1.4; the largest is 165 units wide and still fits the column step of
            // 178.
            sprite(i, 0)->setScale(0.4 + 0.2 * i);
        }
        sprite(6, 0)->setScaleX(-1);
        sprite(7, 0)->setScaleY(-1);

        addLabel(60, 400, "turned around the middle; the last one goes on turning");
        for (int i = 0; i < 8; ++i) {
            // Overwritten each time, so the last tile remains for frameHandler(), which is
            // connected only after the loop.
            _turning = sprite(i, 1);
            _turning->setRotation(i * std::numbers::pi / 8);
        }
        frameSignal().addFunction<&SpritesPage::frameHandler>(this);

        addLabel(60, 680, "fading, then tinted");
        for (int i = 0; i < 8; ++i) {
            const auto image = sprite(i, 2);
            if (i < 4) {
                image->setAlpha(1 - 0.25 * i);
            } else {
                image->setColor(0xFF8060 + i * 0x1020);
            }
        }

        addLabel(60, 960, "enlarged: smooth, and with hard pixels");
        for (const bool smooth : {true, false}) {
            const auto image = add(smooth ? 60 : 760, 1010, create<Image>(tiles().texture("tile5")));
            image->setWidth(600);
            image->setHeight(180);
            image->setSmooth(smooth);
        }

        addLabel(60, 1230, "a colour for each corner, opaque and not");
        const auto sky = add(60, 1280, create<Quad>(660, 180));
        sky->setCorner(Corner::TOP_LEFT, 0x1E3C72);
        sky->setCorner(Corner::TOP_RIGHT, 0x2A5298);
        sky->setCorner(Corner::BOTTOM_LEFT, 0xFF7E5F);
        sky->setCorner(Corner::BOTTOM_RIGHT, 0xFEB47B);
        const auto shade = add(800, 1280, create<Quad>(660, 180));
        shade->setCorner(Corner::TOP_RIGHT, 0xFFFFFF, 0);
        shade->setCorner(Corner::BOTTOM_RIGHT, 0xFFFFFF, 0);
    }

private:
    std::shared_ptr<Image> sprite(int column, int row) {
        const auto image = create<Image>(tiles().texture("tile" + std::to_string(column)));
        // Scaling, mirroring and turning happen around the pivot, so each tile keeps its place in
        // the grid.
        image->setPivotX(image->width() / 2);
        image->setPivotY(image->height() / 2);
        return add(150 + column * 178, 260 + row * 280, image);
    }

    // One radian a second, so a full turn takes about 6.3 seconds at any frame rate.
    void frameHandler(double seconds) { _turning->setRotation(_turning->rotation() + seconds); }

    std::shared_ptr<Image> _turning;
};

} // namespace

std::shared_ptr<Page> createSpritesPage() { return create<SpritesPage>(); }
