/*
 * Builds a page with eight tiles to drag and a line of text about the latest touch. Each tile's
 * signal leads to one shared handler, which scales the tile, moves it and then writes the touch's
 * phase and place in the text.
 */
#include "Page.h"

#include "display/Image.h"
#include "display/TextField.h"
#include "display/TextureAtlas.h"
#include "display/TouchEvent.h"

namespace {

class TouchesPage : public Page {
public:
    TouchesPage() {
        addLabel(60, 120, "drag the tiles; they grow under the mouse");
        for (int i = 0; i < 8; ++i) {
            const auto image = create<Image>(tiles().texture("tile" + std::to_string(i)));
            // With the pivot in the middle a tile grows around its centre, and the positions below
            // are centres.
            image->setPivotX(image->width() / 2);
            image->setPivotY(image->height() / 2);
            image->setScale(1.4);
            image->setHandCursor(true);
            add(300 + i % 4 * 310, 500 + i / 4 * 400, image);
            // The tile is captured by reference: a shared pointer to it, kept in its own signal,
            // would make the tile own itself.
            image->touchSignal().addFunction(
                {lifetime(), [this, &image = *image](TouchEvent& event) { tile_touchHandler(image, event); }});
        }
        _told = add(60, 1350, create<TextField>(SIZE - 120, 80, "nothing touched yet"));
        _told->setSystemFont(40);
        _told->setColor(0xFFE9B0);
    }

private:
    void tile_touchHandler(Image& tile, const TouchEvent& event) {
        tile.setScale(event.touch(tile, TouchPhase::HOVER) ? 1.5 : 1.4);
        if (const Touch* const touch = event.touch(tile, TouchPhase::MOVED)) {
            // Both points are taken in the page's coordinates, as the tile's position is. In its
            // own coordinates the scale and the move itself would distort the distance.
            const Point movement = touch->position(*this) - touch->previousPosition(*this);
            tile.setPosition(tile.x() + movement.x, tile.y() + movement.y);
        }
        if (const Touch* const touch = event.touch(tile)) {
            // Indexed by the phase's number, so the words have to stand in the order of
            // TouchPhase.
            constexpr const char* PHASES[] = {"over", "began", "moved", "ended"};
            const Point position = touch->position(*this);
            _told->setText("tile " + std::to_string(childIndex(tile)) + ": " +
                           PHASES[static_cast<int>(touch->phase())] + " at " + std::to_string(int(position.x)) +
                           ", " + std::to_string(int(position.y)));
        }
    }

    std::shared_ptr<TextField> _told;
};

} // namespace

std::shared_ptr<Page> createTouchesPage() { return create<TouchesPage>(); }
