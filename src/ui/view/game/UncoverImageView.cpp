/*
 * Shows a crate under the tiles and replaces it with an escape animation once it is uncovered. The
 * model's change only starts a check on each frame, which waits until the parent holds no view of
 * a tile that lies on the crate. If the model is covered again, the check stops and the crate
 * fades in anew. Picture and animation both take their place and size from the same box.
 */
#include "view/game/UncoverImageView.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/game/goals/UncoverImageModel.h"
#include "model/game/layout/TileViewConfig.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/tiles/AnimalEscapeAnimation.h"
#include "view/game/TileView.h"
#include "view/sound/SoundController.h"

#include <algorithm>
#include <cmath>

namespace {

// Lower than the priority of tiles, so a crate lies under the tiles of its own layer.
constexpr int IMAGE_LAYER_PRIORITY = 0;

// The crate whose proportions are the nearest.
std::shared_ptr<Texture> textureFor(double aspectRatio) {
    const auto& textures = Assets::game().textures.tiles;
    const std::pair<double, const std::shared_ptr<Texture>&> crates[] = {
        {1, textures.tiles_goalImageSquare},
        {0.62, textures.tiles_goalImageTall},
        {1.6, textures.tiles_goalImageWide},
    };
    // A crate of 3 by 2 has the ratio 1.5, which is 0.5 from square, 0.88 from tall and 0.1 from
    // wide, so it gets the wide one.
    return std::ranges::min_element(crates, {}, [=](const auto& crate) {
        return std::abs(crate.first - aspectRatio);
    })->second;
}

} // namespace

UncoverImageView::UncoverImageView(UncoverImageModel& model) : _model(model) {
    setTouchable(false);
    model.changedDelegate.addFunction<&UncoverImageView::model_changedHandler>(this);
    showImage();
}

GamefieldSortKey UncoverImageView::sortKey() const {
    return {0, _model.layer, IMAGE_LAYER_PRIORITY, _model.startX + _model.startY};
}

void UncoverImageView::model_changedHandler() {
    if (_model.uncovered()) {
        frameSignal().addFunction<&UncoverImageView::letAnimalEscape>(this);
    } else {
        frameSignal().removeFunction<&UncoverImageView::letAnimalEscape>(this);
        showImage();
    }
}

void UncoverImageView::showImage() {
    if (_image) {
        _image->removeFromParent();
    }
    const Rectangle box = place();
    // Multiplying by 1.0 first avoids an integer division, which would turn 2 by 3 into 0.
    _image = create<Image>(textureFor(1.0 * _model.width / _model.height));
    _image->setPosition(box.x, box.y);
    _image->setWidth(box.width);
    _image->setHeight(box.height);
    _image->setAlpha(0);
    addChild(_image);
    tween(*_image, {{ALPHA, 1}}, 0.25);
}

// The tiles have to be seen gone: the hammer that takes them may only be on its way.
void UncoverImageView::letAnimalEscape() {
    // The parent's children aren't all tiles: crates lie there too, and the cast passes over them.
    // Tiles and crate must share this parent, or the wait would end too early.
    const auto liesOnCrate = [this](const auto& child) {
        const auto* tile = dynamic_cast<const TileView*>(child.get());
        return tile && _model.isUnder(tile->tileModel());
    };
    if (std::ranges::any_of(parent()->children(), liesOnCrate)) {
        return;
    }
    // Stops the check, so that one uncovering sets off one escape.
    frameSignal().removeFunction<&UncoverImageView::letAnimalEscape>(this);
    _image->removeFromParent();

    constexpr double SCALE = 2.6;
    constexpr double CRATE_WIDTH = 113; // in the animation, which begins in the shape of the picture
    constexpr double CRATE_HEIGHT = 110;
    // An escape from an earlier uncovering may still be there. The weak pointer doesn't keep it
    // alive, so it may equally be gone.
    if (const auto running = _escape.lock()) {
        running->removeFromParent();
    }
    const Rectangle box = place();
    const auto escape = create<AnimalEscapeAnimation>();
    escape->setPosition(box.x + box.width / 2, box.y + box.height / 2);
    // The animation starts as large as the box and grows into its own proportions: a box of 226 by
    // 110 begins at the scales 2 and 1, and both end at 2.6.
    escape->setScaleX(box.width / CRATE_WIDTH);
    escape->setScaleY(box.height / CRATE_HEIGHT);
    tween(*escape, {{SCALE_X, SCALE}, {SCALE_Y, SCALE}}, 0.3, {.curve = "easeInOut"});
    addChild(escape);
    escape->play();
    _escape = escape;
    SoundController::playSound(Assets::game().sounds.box_animation_01);
}

Rectangle UncoverImageView::place() const {
    using Config = TileViewConfig;
    const Point position = Config::positionOnBoard(_model.startX, _model.startY, _model.layer);
    return {position.x, position.y, 1.0 * _model.width * Config::TILE_UNIT_WIDTH,
        1.0 * _model.height * Config::TILE_UNIT_HEIGHT};
}
