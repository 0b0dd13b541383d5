/*
 * Stacks the layers of the game and moves one screen in and out beneath them. A screen fades in
 * before its HUD appears, and leaves the other way round, HUD first. The screen is held until its
 * fade-out is done, and then the caller hears that the next one may come. The size follows the
 * stage.
 */
#include "view/ApplicationView.h"

#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/ScreenView.h"
#include "view/components/EffectsLayer.h"
#include "view/components/layouts/FitChildrenLayout.h"
#include "view/popups/PopupsLayer.h"

namespace {

std::shared_ptr<UIElement> createLayer() {
    auto layer = create<UIElement>();
    layer->setLayout(std::make_unique<FitChildrenLayout>());
    return layer;
}

} // namespace

ApplicationView::ApplicationView() : _screensLayer(createLayer()), _tutorialsLayer(createLayer()) {
    addChild(_screensLayer);
    addChild(PopupsLayer::getInstance());
    addChild(_tutorialsLayer);
    addChild(EffectsLayer::getInstance());
    setLayout(std::make_unique<FitChildrenLayout>());
    single<Screen>().resizedSignal.addFunction<&ApplicationView::screen_resizedHandler>(this);
    // The signal tells of later changes, so the first size is taken here.
    screen_resizedHandler();
}

void ApplicationView::showScreen(std::shared_ptr<ScreenView> screen, const Callback<>& onDone) {
    screen->setAlpha(0);
    screen->hideHud(false);
    showScreenAtOnce(std::move(screen));
    // The raw pointer is safe to keep because the tween's callback is bound to the screen's own
    // lifetime.
    const auto showHud = [screen = _screen.get(), onDone] { screen->showHud(onDone); };
    tween(*_screen, {{ALPHA, 1}}, CHANGE_STATE_TIME, {.onDone = {_screen->lifetime(), showHud}});
}

void ApplicationView::showScreenAtOnce(std::shared_ptr<ScreenView> screen) {
    _screen = std::move(screen);
    // Index 0 puts the screen beneath the layers that the constructor has added.
    addChildAt(_screen, 0);
    draw();
}

void ApplicationView::hideScreen(const Callback<>& onDone) {
    if (!_screen) {
        onDone();
        return;
    }
    // A second call during the hiding replaces the callback and does not start the hiding again,
    // so the latest caller is the one who is told.
    _onHidden = onDone;
    if (!std::exchange(_isHiding, true)) {
        // Stops a fade-in that still runs, as it would work against the fade-out and bring the HUD
        // back at its end.
        removeTweens(*_screen, {ALPHA});
        _screen->setTouchable(false);
        _screen->hideHud(true, Callback<>::to<&ApplicationView::fadeOutScreen>(this));
    }
}

void ApplicationView::fadeOutScreen() {
    tween(*_screen, {{ALPHA, 0}}, CHANGE_STATE_TIME,
        {.curve = "easeInQuad", .onDone = {lifetime(), [this] {
                                               // The state is cleared before the callback runs, so
                                               // that it may show or hide the next screen. Moving
                                               // _onHidden out first also keeps a callback set
                                               // during the call from being lost.
                                               _isHiding = false;
                                               std::exchange(_screen, {})->removeFromParent();
                                               std::exchange(_onHidden, {})();
                                           }}});
}

void ApplicationView::onDispose() {
    // Both layers serve the next run too.
    PopupsLayer::getInstance()->removeFromParent(false);
    PopupsLayer::getInstance()->reset();
    EffectsLayer::getInstance()->removeFromParent(false);
    EffectsLayer::getInstance()->reset();
    UIElement::onDispose();
}

void ApplicationView::screen_resizedHandler() {
    const Stage& stage = single<Screen>().stage();
    setSize(stage.width(), stage.height());
}
