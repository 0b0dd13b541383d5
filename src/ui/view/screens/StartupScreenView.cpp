#include "view/screens/StartupScreenView.h"

#include "assets/Assets.h"
#include "runtime/EventLoop.h"
#include "view/components/images/ImageScale3.h"
#include "view/components/images/ScaleToFillImage.h"
#include "view/screens/StatePreloaderBackground.h"
#include "view/screens/StoryView.h"

namespace {

// The menu's buttons end there too.
constexpr int BAR_TO_BOTTOM = 110;

std::shared_ptr<ImageScale3> createBar(std::shared_ptr<Texture> texture) {
    return create<ImageScale3>(std::move(texture), 54, 9);
}

} // namespace

StartupScreenView::StartupScreenView(bool withStory)
    : _storyBundle(withStory ? std::make_unique<StoryAssetsBundle>() : nullptr),
      _background(create<StatePreloaderBackground>()) {
    std::vector<ILoader*> bundles = {&_startupBundle, &Assets::preloaded()};
    if (_storyBundle) {
        bundles.push_back(_storyBundle.get());
    }
    _loader = std::make_unique<BundlesLoader>(std::move(bundles));
    addChild(_background);
}

void StartupScreenView::load(Callback<> onReady) {
    _onReady = std::move(onReady);
    _loader->completeDelegate.addFunction<&StartupScreenView::loader_completeHandler>(this);
    _loader->load();
}

void StartupScreenView::follow(ILoader& loader) {
    loader.progressDelegate.addFunction({lifetime(), [this, &loader] { updateProgressBar(loader.loadedRatio()); }});
}

void StartupScreenView::playOutro(const Callback<>& onDone) {
    if (!_storyBundle) { // the picture stays until the menu takes its place
        single<EventLoop>().post(onDone);
        return;
    }
    removeChildren();
    _bar.reset();
    const auto story = create<StoryView>(*_storyBundle);
    _background = story;
    addChild(story);
    draw();
    story->play(onDone);
}

void StartupScreenView::draw() {
    if (_background) {
        _background->setSize(width(), height());
    }
    if (_bar) {
        _bar->setWidth(width() > height() ? 760 : 1024);
        _bar->setPosition((width() - _bar->width()) / 2, height() - BAR_TO_BOTTOM - _bar->height());
        _bar->draw();
        _barFill->setPosition(_bar->x(), _bar->y());
        updateProgressBar(_ratio);
    }
    UIElement::draw();
}

void StartupScreenView::loader_completeHandler() {
    removeChildren();
    _background = create<ScaleToFillImage>(Assets::preloaded().textures.splashBackground);
    _bar = createBar(_startupBundle.textures.loadingBarBg);
    _barFill = createBar(_startupBundle.textures.loadingBarFill);
    addChild(_background);
    addChild(_bar);
    addChild(_barFill);
    draw();
    std::exchange(_onReady, {})();
}

void StartupScreenView::updateProgressBar(double ratio) {
    _ratio = ratio;
    if (_bar) {
        _barFill->setWidth(_ratio * _bar->width());
        _barFill->draw();
    }
}
