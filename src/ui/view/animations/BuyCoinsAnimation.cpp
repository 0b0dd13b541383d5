/*
 * Darkens the screen while a purchase runs, then scatters coins and flies them to the coin
 * display. showPreloader() is optional and comes before play(); if the screen is still darkening
 * when play() is called, the coins wait for that to end. Each coin pops up, rises, and flies off
 * after a growing delay, and the last one removes the animation. The callback is called from
 * onDispose(), so it also comes when the owner leaves early, but not after cancel().
 */
#include "view/animations/BuyCoinsAnimation.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"
#include "runtime/Random.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/animations/scatteredPoints.h"
#include "view/components/CirclePreloader.h"
#include "view/components/EffectsLayer.h"
#include "view/components/images/ImageSimple.h"
#include "view/sound/SoundController.h"
#include "view/support/UIPositionsHelper.h"

#include <numbers>

std::shared_ptr<BuyCoinsAnimation> BuyCoinsAnimation::show(DisplayObject& owner) {
    auto animation = create<BuyCoinsAnimation>(owner);
    EffectsLayer::getInstance()->addCover(animation);
    return animation;
}

BuyCoinsAnimation::BuyCoinsAnimation(DisplayObject& owner) {
    // Tied to this animation's lifetime, because the owner may outlast it.
    owner.removedFromStageSignal().addFunction({lifetime(), [this] { removeFromParent(); }});
}

void BuyCoinsAnimation::showPreloader() {
    _lockLayer = create<ImageSimple>(Assets::common().textures.gui.popup_lock_layer, true);
    _lockLayer->setAlpha(0);
    addChild(_lockLayer);
    // Gives the new layer its size before it begins to show.
    draw();
    _lockLayerIsShowing = true;
    tween(*_lockLayer, {{ALPHA, 1}}, 0.25,
        {.curve = "easeOutQuad", .onDone = Callback<>::to<&BuyCoinsAnimation::lockLayer_shownHandler>(this)});
}

void BuyCoinsAnimation::play(Callback<> onDone) {
    if (disposed()) {
        onDone();
        return;
    }
    _onDone = std::move(onDone);
    if (_lockLayerIsShowing) {
        // lockLayer_shownHandler() picks this up, and then shows the coins in place of the
        // preloader.
        _coinsWanted = true;
    } else {
        showCoins();
    }
}

void BuyCoinsAnimation::cancel() {
    // Has to be emptied before the removal, or onDispose() would still call it.
    _onDone = {};
    removeFromParent();
}

void BuyCoinsAnimation::draw() {
    UIElement::draw();
    if (_lockLayer) {
        _lockLayer->setSize(width(), height());
    }
    if (_preloader) {
        _preloader->setPosition(half(width()), half(height()));
    }
}

void BuyCoinsAnimation::onDispose() {
    UIElement::onDispose();
    // Emptied before the call, so that it can't be called a second time.
    std::exchange(_onDone, {})();
}

void BuyCoinsAnimation::lockLayer_shownHandler() {
    _lockLayerIsShowing = false;
    if (_coinsWanted) {
        showCoins();
    } else {
        _preloader = create<CirclePreloader>();
        _preloader->play();
        addChild(_preloader);
        draw();
    }
}

void BuyCoinsAnimation::showCoins() {
    constexpr double DROP = 200;
    if (_preloader) {
        std::exchange(_preloader, {})->removeFromParent();
    }
    if (_lockLayer) { // it still takes all touches
        tween(*_lockLayer, {{ALPHA, 0}}, 0.25, {.curve = "easeInQuad"});
    }
    const auto points = scatteredPoints(width(), height());
    for (std::size_t i = 0; i < points.size(); ++i) {
        // Coin 3 starts after 0.3 seconds, has risen at 0.55, waits another 0.09 and arrives at
        // 1.14. Both delays grow with the index, so the coin marked as last is also the last to
        // arrive.
        const double delay = 0.1 * static_cast<double>(i);
        const auto coin = create<Image>(Assets::common().textures.gui.currency_hud_icon);
        coin->setPivotX(half(coin->width()));
        coin->setPivotY(half(coin->height()));
        coin->setPosition(points[i].x, points[i].y + DROP);
        coin->setScale(0);
        coin->setTouchable(false);
        addChildAt(coin, 0);
        tween(*coin, {{SCALE, 1 + 0.3 * single<IRandom>().next()}}, 0.15, {.delay = delay, .curve = "easeInQuad"});
        const auto fly = [this, coin = coin.get(), i, last = i + 1 == points.size()] {
            flyCoin(*coin, 0.03 * static_cast<double>(i), last);
        };
        tween(*coin, {{Y, points[i].y}}, 0.25, {.delay = delay, .curve = "linear", .onDone = {lifetime(), fly}});
    }
}

// The target is looked up only when the flight starts, as the display may have moved or gone.
// Without one the coins stay where they are, and the last one ends the animation.
void BuyCoinsAnimation::flyCoin(DisplayObject& coin, double delay, bool last) {
    if (const auto end = target()) {
        const auto arrive = [this, last] { coin_arrivedHandler(last); };
        tween(coin, {{SCALE, 1}, {X, end->x}, {Y, end->y}}, 0.5,
            {.delay = delay, .curve = "easeInExpo", .onDone = {lifetime(), arrive}});
    } else if (last) {
        removeFromParent();
    }
}

void BuyCoinsAnimation::coin_arrivedHandler(bool last) {
    constexpr double SPREAD = 150;
    SoundController::playSound(Assets::common().sounds.coinBought);
    if (const auto end = target()) {
        auto& random = single<IRandom>();
        const auto sparkle = create<SkeletonAnimationWrapper>(Assets::common().animations.sparkles2.armature());
        sparkle->removeFromParentAfterComplete();
        sparkle->setRotation(2 * std::numbers::pi * random.next());
        sparkle->setPosition(end->x - SPREAD * (0.5 - random.next()), end->y - SPREAD * (0.5 - random.next()));
        // Goes to the effects layer and not into this animation, which the last coin removes right
        // away while its sparkle has still to play.
        EffectsLayer::getInstance()->addChild(sparkle);
        sparkle->play();
    }
    if (last) {
        removeFromParent();
    }
}

// The panel in a popup is preferred to the map's HUD. The position found is global, but the coins
// need it in this object's coordinates.
std::optional<Point> BuyCoinsAnimation::target() const {
    constexpr Point ICON = {18, 56};
    auto position = UIPositionsHelper::getPositionOfObject(UIPositionObjects::POPUP_SMALL_COINS_PANEL, ICON);
    if (!position) {
        position = UIPositionsHelper::getPositionOfObject(UIPositionObjects::MAP_HUD_COINS, ICON);
    }
    return position ? std::optional(globalToLocal(*position)) : std::nullopt;
}
