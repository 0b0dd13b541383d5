/*
 * Shows the use of an item as a container on the effects layer, whose origin is the place of the
 * item's picture. show() creates and places it, and the caller then starts pictures, texts or
 * tiles on it. Pictures and texts each take a callback from awaitEnd(), which counts them, and
 * endHandler() counts them down. At zero the container calls back and leaves the layer. Tiles that
 * are pulled in are not counted.
 */
#include "view/animations/items/InventoryItemUseAnimation.h"

#include "assets/Assets.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/game/layout/TileViewConfig.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/EffectsLayer.h"
#include "view/components/factories/TextFactory.h"
#include "view/game/TileView.h"
#include "view/sound/SoundController.h"

std::shared_ptr<InventoryItemUseAnimation> InventoryItemUseAnimation::show(Callback<> onDone) {
    auto animation = create<InventoryItemUseAnimation>(std::move(onDone));
    animation->setTouchable(false);
    single<Screen>().resizedSignal.addFunction<&InventoryItemUseAnimation::screen_resizedHandler>(animation.get());
    // Sets the first position; later calls come from the signal.
    animation->screen_resizedHandler();
    EffectsLayer::getInstance()->addChild(animation);
    return animation;
}

void InventoryItemUseAnimation::playItem(std::string_view armature) {
    const auto item =
        create<SkeletonAnimationWrapper>(Assets::game().animations.inventoryItems.getArmatureByName(armature));
    item->removeFromParentAfterComplete();
    addChild(item);
    // The wrapper sends its callback by a timer and not from within play(), so a text started
    // right after this is counted before the picture can end.
    item->play(1, awaitEnd());
}

void InventoryItemUseAnimation::playItem(std::string_view armature, Callback<> onStroke) {
    const auto item =
        create<SkeletonAnimationWrapper>(Assets::game().animations.inventoryItems.getArmatureByName(armature),
            SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR, "in");
    // Keeps the wrapper alive and visible after "in", since the same one has to play "out".
    item->enableContinuesMode(true);
    addChild(item);
    // awaitEnd() runs here, before "in" starts, and so counts both parts as one. Counted later, a
    // text that ended during "in" could bring the count to zero and close the animation before the
    // stroke.
    const auto strike = [item = item.get(), onStroke = std::move(onStroke), onEnd = awaitEnd()] {
        onStroke();
        item->setAnimationName("out");
        item->play(1, onEnd);
    };
    item->play(1, {item->lifetime(), strike});
}

void InventoryItemUseAnimation::playText(const std::string& text, bool belowItem) {
    constexpr double WIDTH = 800;
    constexpr double HEIGHT = 150;
    constexpr double BELOW_ITEM = 200;
    constexpr double GROW_TIME = 0.2;
    constexpr double STAY_TIME = 0.75;
    const auto field = create<UITextField>(UITextFonts::BIG_FONT_BORDERED, 1.5, TextFactory::WHITE_COLOR);
    field->setText(text);
    field->setSize(WIDTH, HEIGHT);
    // With the pivot in the middle the text grows and shrinks around its centre.
    field->setPivotX(WIDTH / 2);
    field->setPivotY(HEIGHT / 2);
    field->setY(belowItem ? BELOW_ITEM : 0);
    field->setAlpha(0);
    field->setScale(0);
    addChild(field);
    // Counted from the start as well. The text takes 0.2 + 0.75 + 0.2 = 1.15 seconds in all.
    const auto shrink = [field = field.get(), onEnd = awaitEnd()] {
        tween(*field, {{ALPHA, 0}, {SCALE, 0}}, GROW_TIME,
            {.delay = STAY_TIME, .curve = "easeInQuad", .onDone = onEnd});
    };
    tween(*field, {{ALPHA, 1}, {SCALE, 1}}, GROW_TIME, {.onDone = {field->lifetime(), shrink}});
}

void InventoryItemUseAnimation::pullTiles(const std::vector<std::shared_ptr<TileView>>& tiles) {
    constexpr double BETWEEN_TILES = 0.005;
    constexpr double SECONDS = 0.5;
    double delay = 0;
    for (const auto& tile : tiles) {
        // A tween still running on the tile would pull against the flight.
        removeTweens(*tile);
        // Scale and place must be read while the tile is still in its old parent, which it
        // therefore needs to have. Once it is moved, both would be measured from this container.
        const double scale = tile->parent()->transformToStage().a;
        const Point place = globalToLocal(tile->localToGlobal({}));
        addChildAt(tile, 0);
        tile->setPosition(place.x, place.y);
        tile->setScale(scale);
        // Half the scaled size left of and above the origin, so that the middle of the tile ends
        // on the item.
        tween(*tile, {{X, -scale * TileViewConfig::TILE_WIDTH / 2}, {Y, -scale * TileViewConfig::TILE_HEIGHT / 2}},
            SECONDS,
            {.delay = delay,
                .curve = Curve("easeInElastic").period(375),
                .onDone = {tile->lifetime(), [tile = tile.get()] { tile->removeFromParent(); }}});
        delay += BETWEEN_TILES;
    }
    SoundController::playSound(Assets::game().sounds.magnetUsed_01);
}

void InventoryItemUseAnimation::screen_resizedHandler() {
    // A quarter of the way down, the middle of the upper half of the screen.
    const Stage& stage = single<Screen>().stage();
    setPosition(stage.width() / 2, stage.height() / 4);
}

Callback<> InventoryItemUseAnimation::awaitEnd() {
    ++_playing;
    return Callback<>::to<&InventoryItemUseAnimation::endHandler>(this);
}

void InventoryItemUseAnimation::endHandler() {
    if (--_playing == 0) {
        _onDone(); // the next item begins before the game may leave the board
        removeFromParent();
    }
}
