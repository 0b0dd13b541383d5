#include "view/ApplicationView.h"

#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/MainMenuView.h"
#include "view/components/EffectsLayer.h"
#include "view/components/layouts/FitChildrenLayout.h"

namespace {

std::shared_ptr<UIElement> createLayer() {
    auto layer = create<UIElement>();
    layer->setLayout(std::make_unique<FitChildrenLayout>());
    return layer;
}

void fadeIn(DisplayObject& screen, Callback<> onDone = {}) {
    screen.setAlpha(0);
    tween(screen, {{ALPHA, 1}}, ApplicationView::CHANGE_STATE_TIME, {.onDone = std::move(onDone)});
}

void fadeOut(DisplayObject& screen, const Callback<>& onDone) {
    screen.setTouchable(false);
    const auto leave = [&screen, onDone] {
        screen.removeFromParent();
        onDone();
    };
    tween(screen, {{ALPHA, 0}}, ApplicationView::CHANGE_STATE_TIME,
        {.curve = "easeInQuad", .onDone = {screen.lifetime(), leave}});
}

} // namespace

ApplicationView::ApplicationView()
    : _menuLayer(createLayer()), _mapLayer(createLayer()), _gameLayer(createLayer()), _screensLayer(createLayer()),
      _tutorialsLayer(createLayer()) {
    addChild(_menuLayer);
    addChild(_mapLayer);
    addChild(_gameLayer);
    addChild(_screensLayer);
    addChild(_tutorialsLayer);
    addChild(EffectsLayer::getInstance());
    setLayout(std::make_unique<FitChildrenLayout>());
    single<Screen>().resizedSignal.addFunction<&ApplicationView::screen_resizedHandler>(this);
    screen_resizedHandler();
}

void ApplicationView::showMainMenu(std::shared_ptr<MainMenuView> menu, bool animated) {
    _menuLayer->removeChildren();
    _menuLayer->addChild(menu);
    _menuLayer->draw();
    if (animated) {
        fadeIn(*menu);
    }
}

void ApplicationView::hideMainMenu(const Callback<>& onDone) {
    if (_menuLayer->children().empty()) {
        onDone();
    } else {
        fadeOut(*_menuLayer->children().back(), onDone);
    }
}

void ApplicationView::onDispose() {
    EffectsLayer& effects = *EffectsLayer::getInstance(); // serves the next run too
    effects.removeFromParent(false);
    effects.reset();
    UIElement::onDispose();
}

void ApplicationView::screen_resizedHandler() {
    const Stage& stage = single<Screen>().stage();
    setSize(stage.width(), stage.height());
}
