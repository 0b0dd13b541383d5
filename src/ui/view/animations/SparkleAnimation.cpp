/*
 * Puts a hidden sparkle on the effects layer for each scattered point and starts them one by one
 * by timers. Each takes itself off the layer when it has played.
 */
#include "view/animations/SparkleAnimation.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/animations/scatteredPoints.h"
#include "view/components/EffectsLayer.h"

void SparkleAnimation::play() {
    constexpr double DROP = 300;
    constexpr Timers::Delay STAGGER = 100ms;
    EffectsLayer& layer = *EffectsLayer::getInstance();
    const auto points = scatteredPoints(layer.width(), layer.height());
    for (std::size_t i = 0; i < points.size(); ++i) {
        const auto sparkle = create<SkeletonAnimationWrapper>(Assets::common().animations.sparkles2.armature());
        sparkle->removeFromParentAfterComplete();
        sparkle->setPosition(points[i].x, points[i].y + DROP);
        sparkle->setVisible(false);
        // Index 0 places it beneath what the layer already shows.
        layer.addChildAt(sparkle, 0);
        const auto start = [sparkle = sparkle.get()] {
            sparkle->setVisible(true);
            sparkle->play();
        };
        // With nine points the last sparkle starts after 800 ms. The timer holds a bare pointer,
        // hence the lifetime.
        single<FrameClock>().timers().once(i * STAGGER, sparkle->lifetime(), start);
    }
}
