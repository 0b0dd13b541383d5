/*
 * Shows a cloud picture that can be pressed flat and springs back. The element itself has the
 * scaled size and is never mirrored; flipping and squashing act on the image inside it. squash()
 * starts the press, and its end starts spring().
 */
#include "view/map/MapCloud.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"
#include "runtime/Random.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"

namespace {

std::shared_ptr<Texture> textureOf(unsigned cloudType) {
    const MapHudTextureAtlas& textures = Assets::map().textures.map_hud;
    switch (cloudType) {
    case 1:
        return textures.map_hud_cloud_1;
    case 2:
        return textures.map_hud_cloud_2;
    default:
        return textures.map_hud_cloud_3;
    }
}

} // namespace

MapCloud::MapCloud(unsigned cloudType, bool flip, double scale)
    : _image(create<Image>(textureOf(cloudType))), _scaleX(flip ? -scale : scale), _scaleY(scale) {
    disablePositionRounding();
    setTouchable(false);
    setWidth(_image->width() * scale);
    setHeight(_image->height() * scale);
    // With the pivot in the middle, a negative or changing scale leaves the cloud in its place. A
    // picture 200 wide at scale 0.5 gives a width of 100 and sits at x 50.
    _image->setPivotX(half(_image->width()));
    _image->setPivotY(half(_image->height()));
    _image->setPosition(half(width()), half(height()));
    _image->setScaleX(_scaleX);
    _image->setScaleY(_scaleY);
    addChild(_image);
}

MapCloud::MapCloud(const CloudLayout& layout) : MapCloud(layout.cloudType, layout.flip, layout.scale) {
    setPosition(layout.x, layout.y);
}

std::shared_ptr<MapCloud> MapCloud::createRandom(double scale, bool flip) {
    return create<MapCloud>(1 + static_cast<unsigned>(single<IRandom>().index(3)), flip, scale);
}

void MapCloud::squash() {
    // Further calls are ignored until the press is over. The factors apply to the signed scale, so
    // a flipped cloud at -0.5 goes to -0.6 and stays flipped.
    if (!std::exchange(_squashing, true)) {
        tween(*_image, {{SCALE_X, 1.2 * _scaleX}, {SCALE_Y, 0.75 * _scaleY}}, 0.25,
            {.curve = "easeInQuad", .onDone = Callback<>::to<&MapCloud::spring>(this)});
    }
}

void MapCloud::spring() {
    // Cleared as the spring begins, so a cloud that still wobbles can be pressed again.
    _squashing = false;
    tween(*_image, {{SCALE_X, _scaleX}, {SCALE_Y, _scaleY}}, 1.25, {.curve = Curve("easeOutElastic").amplitude(0.2)});
}
