/*
 * Shows the start-up screen, with or without the story, stopped in the middle of loading. The
 * constructor loads the screen and waits until that is done; a loader that is moved by hand then
 * stands at 62 of 100.
 */
#include "Page.h"
#include "turnUntil.h"

#include "assets/ManualLoader.h"
#include "view/screens/StartupScreenView.h"

namespace {

// Fills the stage.
class ScreenPage : public Page {
public:
    explicit ScreenPage(std::shared_ptr<UIElement> screen) : _screen(std::move(screen)) { addChild(_screen); }

    void arrange(double stageWidth, double stageHeight) override { _screen->setSize(stageWidth, stageHeight); }

private:
    std::shared_ptr<UIElement> _screen;
};

class LoadingPage : public ScreenPage {
public:
    explicit LoadingPage(bool withStory) : LoadingPage(create<StartupScreenView>(withStory), withStory) {}

private:
    LoadingPage(std::shared_ptr<StartupScreenView> screen, bool withStory) : ScreenPage(screen) {
        bool loaded = false;
        // loaded can be captured by reference because the constructor waits until this has run.
        // The screen is a plain pointer, so that its own callback doesn't keep it alive.
        const auto showProgress = [this, &loaded, screen = screen.get(), withStory] {
            loaded = true;
            screen->follow(_loader);
            _loader.setLoadedDataSize(62);
            if (withStory) {
                screen->playOutro({});
            }
        };
        screen->load({lifetime(), showProgress});
        turnUntil([&loaded] { return loaded; });
    }

    ManualLoader _loader{100};
};

} // namespace

std::vector<PageEntry> listStartPages() {
    return {
        {"loading", [] { return create<LoadingPage>(false); }},
        {"story", [] { return create<LoadingPage>(true); }},
    };
}
