/*
 * Plays the glow around a level's button in rounds, from construction on. attachTo() puts the
 * layers into the button and detach() takes them out; neither starts or stops the animations. The
 * top layer sets the pace, since its end leads to the next round.
 */
#include "view/map/MapLevelHighlight.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/map/MapLevelButton.h"

MapLevelHighlight::MapLevelHighlight(bool withArrow)
    : _bottom(create<SkeletonAnimationWrapper>(Assets::map().animations.levelHighlightBottom.armature())),
      _top(create<SkeletonAnimationWrapper>(Assets::map().animations.levelHighlightTop.armature())) {
    _bottom->enableContinuesMode();
    _bottom->setPosition(53, 33);
    _top->enableContinuesMode();
    _top->setPosition(53, 33);
    if (withArrow) {
        _arrow = create<SkeletonAnimationWrapper>(
            Assets::common().animations.tutorials.getArmatureByName("tutorial_arrow"));
        _arrow->enableContinuesMode(true);
        _arrow->setPosition(53, -27);
    }
    play();
}

void MapLevelHighlight::attachTo(MapLevelButton& button) {
    // Index 0 puts it beneath all the button has; the others are added last and lie above.
    button.addChildAt(_bottom, 0);
    button.addChild(_top);
    if (_arrow) {
        button.addChild(_arrow);
    }
}

void MapLevelHighlight::detach() {
    for (const auto& part : {_bottom, _top, _arrow}) {
        if (part) {
            part->removeFromParent();
        }
    }
}

void MapLevelHighlight::play() {
    _bottom->play();
    // The next round comes 3.2 seconds after the top layer has ended, and restarts the other parts
    // too. The callback is tied to this object's lifetime.
    _top->play(1, {lifetime(), [this] {
                       single<FrameClock>().timers().once(3200ms, Callback<>::to<&MapLevelHighlight::play>(this));
                   }});
    if (_arrow) {
        _arrow->play(5);
    }
}
