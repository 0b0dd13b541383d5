/*
 * Shows a number that moves up by 100 for half a second while it fades in and out, and then
 * removes itself.
 */
#include "view/animations/tiles/TileSolveScoreAnimation.h"

#include "display/Container.h"
#include "display/Screen.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/factories/FontFactory.h"

void TileSolveScoreAnimation::play(Container& container, int score, Point position, double scale) {
    constexpr double WIDTH = 400;
    constexpr double HEIGHT = 100;
    constexpr double RISE = 100;
    const auto text = single<FontFactory>().getSpecialFontTextSprite(
        FontFactory::BLUE_SMALL_FONT, std::to_string(score), WIDTH, HEIGHT);
    if (!text) {
        return;
    }
    // With the pivot in the middle of the text box, the given position is the text's centre and
    // scaling keeps it there.
    text->setPivotX(WIDTH / 2);
    text->setPivotY(HEIGHT / 2);
    text->setPosition(position.x, position.y);
    text->setScale(0.8 * scale);
    text->setAlpha(0);
    text->setTouchable(false);
    container.addChild(text);
    tween(*text, {{Y, position.y - RISE}}, 0.5, {.curve = "easeOutSine"});
    // The text is fully visible from 0.15 to 0.35 seconds; the fade out ends at 0.5, together with
    // the rise.
    tween(*text, {{ALPHA, 1}}, 0.15, {.curve = "easeOutQuad"});
    // Either the last tween or a resize ends the text. The bare pointer is paired with the text's
    // lifetime in both callbacks.
    const auto vanish = [text = text.get()] { text->removeFromParent(); };
    // In a resized window it would stand beside its tile.
    single<Screen>().resizedSignal.addFunction({text->lifetime(), vanish});
    tween(*text, {{ALPHA, 0}}, 0.15, {.delay = 0.35, .curve = "easeInQuad", .onDone = {text->lifetime(), vanish}});
}
