/*
 * Shows pictures whose middle stretches while their borders keep their size: frames, a picture cut
 * to its window, and bars. The constructor lays out everything once, from top to bottom, at fixed
 * places on the page. The textures come from the common and the game assets, so both must be there
 * before the page is created.
 */
#include "Page.h"

#include "assets/Assets.h"
#include "view/components/images/ImageScale3.h"
#include "view/components/images/ImageScale3HorizontalEdgeFillTexture.h"
#include "view/components/images/ImageScale3HorizontalEdgeTexture.h"
#include "view/components/images/ImageScale9.h"
#include "view/components/images/ImageScale9EdgeTexture.h"
#include "view/components/images/ScaleToFillImage.h"

namespace {

// Pictures that are stretched without their borders, each at sizes that don't divide evenly.
class PanelsPage : public Page {
public:
    PanelsPage() {
        const auto& gui = Assets::common().textures.gui;
        const auto& hud = Assets::game().textures.hud;
        addLabel(60, 110, "frames made of one corner, the last one smaller than its corners");
        double x = 60;
        // The first pair names the type, so that the others can be bare braces. The frames start
        // at 60, 591, 876 and 1161.
        for (const auto& [width, height] : {std::pair(501, 333), {333, 301}, {255, 255}, {33, 33}}) {
            add(x, 160, create<ImageScale9EdgeTexture>(gui.popups_corner))->setSize(width, height);
            x += width + 30;
        }
        addLabel(60, 510, "a frame with nine parts; a picture that covers its window");
        add(60, 560, create<ImageScale9>(gui.tutorial_frame, Rectangle{110, 110, 64, 64}))->setSize(501, 287);
        add(580, 560, create<ImageScale9>(gui.tutorial_frame, Rectangle{110, 110, 64, 64}))->setSize(333, 301);
        const auto window = add(950, 560, create<Container>());
        // The picture may reach beyond the window to cover it without gaps; the clip cuts off that
        // overhang.
        window->setClip(Rectangle{0, 0, 527, 301});
        const auto picture = create<ScaleToFillImage>(Assets::common().textures.preloaderBackground);
        picture->setSize(527, 301);
        window->addChild(picture);

        addLabel(60, 870, "bars");
        const auto addBar = [this](double barX, double y, std::shared_ptr<UIElement> bar, double width) {
            // The width comes first, so that draw() works with the final one.
            bar->setWidth(width);
            bar->draw();
            add(barX, y, std::move(bar));
        };
        // References to the textures in the assets, not copies; they serve only the loop below,
        // which makes bars 455, 422 and 389 wide.
        const std::pair<const std::shared_ptr<Texture>&, const std::shared_ptr<Texture>&> titles[] = {
            {gui.popups_header_edge, gui.popups_header_fill}, {gui.quests_header_edge, gui.quests_header_fill},
            {gui.treasure_header_edge, gui.treasure_header_fill}};
        for (int i = 0; i < 3; ++i) {
            const auto& [edge, fill] = titles[i];
            addBar(60 + 480 * i, 920, create<ImageScale3HorizontalEdgeFillTexture>(edge, fill), 455 - 33 * i);
        }
        addBar(60, 1060, create<ImageScale3HorizontalEdgeTexture>(hud.game_hud_header), 707);
        addBar(790, 1060, create<ImageScale3HorizontalEdgeTexture>(hud.game_hud_footer), 687);
        x = 60;
        for (const int width : {301, 133, 65, 64}) { // the last one is too short, and hides
            // 65 and 64 lie on both sides of the shortest width that still shows. The last bar
            // would span 619 to 683, over the next one's start at 660, but it is hidden.
            addBar(x, 1250, create<ImageScale3>(hud.game_hud_score_bar_fill, 32, 2), width);
            x += width + 20;
        }
        addBar(660, 1250, create<ImageScale3>(gui.green_title_line, 25, 79), 333);
        addBar(1010, 1250, create<ImageScale3>(gui.settings_bg, 2, 31), 133);
        addBar(60, 1380, create<ImageScale3>(gui.goal_neutral_line_bg, 143, 158), 801);
    }
};

} // namespace

std::shared_ptr<Page> createPanelsPage() { return create<PanelsPage>(); }
