/*
 * Lays a translucent image over rows of tiles and cuts two holes in it, one a plain rectangle and
 * one shaped by a mask texture.
 */
#include "Page.h"

#include "assets/Assets.h"
#include "display/ImageWithHoles.h"
#include "display/TextureAtlas.h"

namespace {

// A veil over tiles, with a clean hole and a soft round one.
class HolesPage : public Page {
public:
    HolesPage() {
        addLabel(60, 120, "only what lies in a hole is bright");
        for (int i = 0; i < 48; ++i) {
            add(180 + i % 8 * 145, 200 + i / 8 * 165,
                create<Image>(tiles().texture("tile" + std::to_string(i * 5 % 8))));
        }
        const auto veil = add(120, 160, create<ImageWithHoles>(tiles().texture("tile6")));
        veil->setWidth(1300);
        veil->setHeight(1060);
        veil->setAlpha(0.9);
        // Holes are measured in the veil's own coordinates, which stretching it leaves alone, so
        // places within 1300 by 1060 are converted. If the texture were 130 wide, x would be 0.1
        // and the first hole would start at 35.
        const Rectangle whole = veil->boundsIn(*veil);
        const double x = whole.width / 1300;
        const double y = whole.height / 1060;
        veil->addHole({350 * x, 205 * y, 118 * x, 144 * y});
        veil->addHole({700 * x, 400 * y, 400 * x, 400 * y}, Assets::game().textures.hud.game_hud_goalBG_Mask);
    }
};

} // namespace

std::shared_ptr<Page> createHolesPage() { return create<HolesPage>(); }
