/*
 * Leads through the start in stages: a plain background while the first bundles load, then the
 * splash picture with a bar, and at the end a story if one was asked for. load() runs the first
 * stage and calls back when the bar exists, follow() ties the bar to a further loader, and
 * playOutro() finishes.
 */
#include "view/screens/StartupScreenView.h"

#include "assets/Assets.h"
#include "runtime/EventLoop.h"
#include "view/components/ProgressBarWithBackgroundComponent.h"
#include "view/components/images/ScaleToFillImage.h"
#include "view/screens/StatePreloaderBackground.h"
#include "view/screens/StoryView.h"

namespace {

// The menu's buttons end there too.
constexpr int BAR_TO_BOTTOM = 110;

} // namespace

StartupScreenView::StartupScreenView(bool withStory)
    : _storyBundle(withStory ? std::make_unique<StoryAssetsBundle>() : nullptr),
      _background(create<StatePreloaderBackground>()) {
    // The loader gets plain pointers; this view keeps its own bundles alive as members.
    std::vector<ILoader*> bundles = {&_startupBundle, &Assets::preloaded()};
    if (_storyBundle) {
        bundles.push_back(_storyBundle.get());
    }
    _loader = std::make_unique<BundlesLoader>(std::move(bundles));
    addChild(_background);
}

void StartupScreenView::load(Callback<> onReady) {
    _onReady = std::move(onReady);
    // Subscribed before load(), so that even an immediate completion is noticed.
    _loader->completeDelegate.addFunction<&StartupScreenView::loader_completeHandler>(this);
    _loader->load();
}

void StartupScreenView::follow(ILoader& loader) {
    // The loader is held by reference and must outlive its progress calls. _bar is looked up each
    // time, as it is missing before the splash and during the story.
    const auto showProgress = [this, &loader] {
        if (_bar) {
            _bar->setValue(loader.loadedRatio());
        }
    };
    loader.progressDelegate.addFunction({lifetime(), showProgress});
}

void StartupScreenView::playOutro(const Callback<>& onDone) {
    if (!_storyBundle) { // the picture stays until the menu takes its place
        single<EventLoop>().post(onDone);
        return;
    }
    removeChildren();
    // Without this, draw() and the progress handler would go on using the removed bar.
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
        // Landscape gets the narrower bar: at 2048 x 1536 it is 760 wide and starts at (2048 -
        // 760) / 2 = 644.
        _bar->setWidth(width() > height() ? 760 : 1024);
        _bar->setPosition((width() - _bar->width()) / 2, height() - BAR_TO_BOTTOM - _bar->height());
        _bar->draw();
    }
    UIElement::draw();
}

void StartupScreenView::loader_completeHandler() {
    removeChildren();
    _background = create<ScaleToFillImage>(Assets::preloaded().textures.splashBackground);
    _bar = create<ProgressBarWithBackgroundComponent>(_startupBundle.textures.loadingBarBg,
        _startupBundle.textures.loadingBarFill,
        ProgressBarWithBackgroundComponent::Options{.endSize = 54, .centerSize = 9});
    addChild(_background);
    addChild(_bar);
    draw();
    // Comes last, so the callback finds the bar in place. The exchange empties _onReady first, so
    // it can't run twice.
    std::exchange(_onReady, {})();
}
