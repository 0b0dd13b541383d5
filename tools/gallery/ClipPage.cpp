/*
 * Shows clipping in two cases: a long list dragged behind a fixed window, and a window inside
 * another. The clip belongs to the outer container while the touch handler moves only the list
 * within it, so the visible area stays put.
 */
#include "Page.h"

#include "display/Image.h"
#include "display/TextureAtlas.h"
#include "display/TouchEvent.h"

namespace {

class ClipPage : public Page {
public:
    ClipPage() {
        addLabel(60, 120, "a list under a window: drag it");
        const auto frame = add(180, 200, create<Quad>(1176, 560, 0xFFFFFF));
        frame->setAlpha(0.12);
        const auto window = add(180, 200, create<Container>());
        window->setClip(Rectangle{0, 0, 1176, 560});
        window->addChild(_list);
        for (int i = 0; i < 96; ++i) {
            // As 5 and 8 share no factor, each row shows all eight tiles once, in the order 0, 5,
            // 2, 7, 4, 1, 6, 3.
            const auto tile = create<Image>(tiles().texture("tile" + std::to_string(i * 5 % 8)));
            // Tile 13 is in column 5 of row 1, at 745, 185. The 12 rows are far higher than the
            // window's 560.
            tile->setPosition(20 + i % 8 * 145, 20 + i / 8 * 165);
            _list->addChild(tile);
        }
        _list->setY(-90);
        _list->touchSignal().addFunction<&ClipPage::list_touchHandler>(this);

        addLabel(60, 830, "a window in a window shows what both show");
        const auto outer = add(180, 900, create<Container>());
        outer->setClip(Rectangle{0, 0, 700, 500});
        outer->addChild(create<Quad>(2000, 2000, 0x2A5298));
        const auto inner = create<Container>();
        // Both windows are 700 by 500, so this offset leaves a common area of 350 by 250 in the
        // outer one's lower right corner.
        inner->setPosition(350, 250);
        inner->setClip(Rectangle{0, 0, 700, 500});
        inner->addChild(create<Quad>(2000, 2000, 0xFF7E5F));
        outer->addChild(inner);
    }

private:
    void list_touchHandler(TouchEvent& event) {
        if (const Touch* const touch = event.touch(*_list, TouchPhase::MOVED)) {
            _list->setY(_list->y() + touch->position().y - touch->previousPosition().y);
        }
    }

    std::shared_ptr<Container> _list = create<Container>();
};

} // namespace

std::shared_ptr<Page> createClipPage() { return create<ClipPage>(); }
