/*
 * Slides the content between Y 0 and -200, and drops its running tweens first, so that a show()
 * soon after a hide() doesn't leave two of them pulling at it.
 */
#include "view/map/hud/MapHudPanel.h"

#include "tween/DisplayProperties.h"
#include "tween/Tween.h"

void MapHudPanel::show(bool animate) {
    removeTweens(*_container);
    if (animate) {
        tween(*_container, {{Y, 0}}, 0.35, {.delay = 0.1, .curve = Curve("easeOutBack").overshoot(1)});
    } else {
        _container->setY(0);
    }
}

void MapHudPanel::hide(bool animate) {
    constexpr double HIDDEN_Y = -200;
    removeTweens(*_container);
    if (animate) {
        tween(*_container, {{Y, HIDDEN_Y}}, 0.2, {.curve = "easeInQuint"});
    } else {
        _container->setY(HIDDEN_Y);
    }
}
