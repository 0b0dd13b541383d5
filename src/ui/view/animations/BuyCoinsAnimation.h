#pragma once

#include "runtime/Callback.h"
#include "view/components/UIElement.h"

class CirclePreloader;
class ImageSimple;

// Shows that coins are being bought, over the whole screen, and then lets them fly to where the player's coins are
// told. It ends with its owner, at the latest when that leaves the screen.
class BuyCoinsAnimation : public UIElement {
public:
    static std::shared_ptr<BuyCoinsAnimation> show(DisplayObject& owner);

    explicit BuyCoinsAnimation(DisplayObject& owner);

    // Darkens the screen until the coins fly. Coins that are a present need none of that.
    void showPreloader();

    // Calls back when the last coin has arrived, or at once when the animation has ended before.
    void play(Callback<> onDone);

    void cancel();

    void draw() override;

protected:
    void onDispose() override;

private:
    void lockLayer_shownHandler();
    void showCoins();
    void flyCoin(DisplayObject& coin, double delay, bool last);
    void coin_arrivedHandler(bool last);
    std::optional<Point> target() const;

    std::shared_ptr<ImageSimple> _lockLayer;
    std::shared_ptr<CirclePreloader> _preloader;
    bool _lockLayerIsShowing = false;
    bool _coinsWanted = false;
    Callback<> _onDone;
};
