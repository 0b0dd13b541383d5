#include "Page.h"

#include "display/Bitmap.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/TextField.h"
#include "display/TouchEvent.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "runtime/SoundMixer.h"
#include "runtime/StartOptions.h"

#include <cstring>
#include <iostream>

namespace {

struct PageEntry {
    const char* name;
    std::shared_ptr<Page> (*create)();
};

constexpr PageEntry PAGES[] = {
    {"sprites", &createSpritesPage},
    {"texts", &createTextsPage},
    {"touches", &createTouchesPage},
    {"clip", &createClipPage},
    {"colours", &createColorsPage},
    {"figures", &createFiguresPage},
};
constexpr int PAGE_COUNT = std::size(PAGES);

// Shows one page at a time. A tap on the name at the top leads to the next.
class Gallery : public Disposable {
public:
    Gallery() {
        _screen.stage().setColor(0x1B2733);
        _screen.stage().addChild(_title);
        _title->setSystemFont(64, true);
        _title->setColor(0xFFFFFF);
        _title->setHandCursor(true);
        _title->touchSignal().addFunction<&Gallery::title_touchHandler>(this);
        _screen.resizedSignal.addFunction<&Gallery::arrange>(this);
    }

    void show(int index) {
        if (_page) {
            _page->removeFromParent(true);
        }
        _index = index;
        _page = PAGES[index].create();
        _title->setText(std::string(PAGES[index].name) + " \u203A");
        _screen.stage().addChildBelow(_page, *_title);
        arrange();
    }

private:
    void title_touchHandler(TouchEvent& event) {
        if (event.touch(*_title, TouchPhase::ENDED)) {
            show((_index + 1) % PAGE_COUNT);
        }
    }

    void arrange() {
        const Stage& stage = _screen.stage();
        _page->setX((stage.width() - Page::SIZE) / 2);
        _page->setY((stage.height() - Page::SIZE) / 2);
        _title->setX(_page->x());
        _title->setY(_page->y() + 10);
    }

    Screen& _screen = single<Screen>();
    std::shared_ptr<TextField> _title = create<TextField>(Page::SIZE, 90);
    std::shared_ptr<Page> _page;
    int _index = 0;
};

int pageIndex(const char* name) {
    for (int i = 0; i < PAGE_COUNT; ++i) {
        if (std::strcmp(PAGES[i].name, name) == 0) {
            return i;
        }
    }
    throw Error(std::string("There is no page ") + name);
}

// gallery [page] [start options]
void run(int argc, char** argv) {
    const bool pageNamed = argc > 1 && argv[1][0] != '-';
    const StartOptions options(argc - pageNamed, argv + pageNamed);
    auto& screen = single<Screen>();
    screen.open("Gallery", options);
    single<SoundMixer>().open();
    Gallery gallery;
    gallery.show(pageNamed ? pageIndex(argv[1]) : 0);
    screen.play(options);
}

} // namespace

int main(int argc, char** argv) {
    try {
        run(argc, argv);
        disposeSingles();
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
