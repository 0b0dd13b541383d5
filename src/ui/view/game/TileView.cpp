/*
 * Shows one tile as a face picture, with a selection frame and a lock that exist only while they
 * are needed. Each change of the model's state runs one handler, which brings selection, lock,
 * shade and face in line with the model. The lock assist and the number of layers above come from
 * outside, and each refreshes only its own part.
 */
#include "view/game/TileView.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/game/layout/TileModel.h"
#include "model/game/layout/TileViewConfig.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/tiles/TileSelectionAnimation.h"

#include <algorithm>

namespace {

constexpr int TILE_LAYER_PRIORITY = 1;

const TileSetTextureAtlas& tileTextures() { return Assets::game().textures.tiles; }

// Goal tiles share one face, whatever their pattern.
std::shared_ptr<Texture> faceOf(const TileModel& tile) {
    return tile.goal() ? tileTextures().goal_a1.get() : tileTextures().texture(tile.tilePattern());
}

} // namespace

TileView::TileView(TileModel& tileModel) : _tileModel(tileModel), _faceImage(create<Image>(faceOf(tileModel))) {
    addChild(_faceImage);
    const Point position = getViewPosition();
    setPosition(position.x, position.y);
    tileModel.tileStateChangeDelegate.addFunction<&TileView::tileStateChangeHandler>(this);
    // The delegate reports only later changes, so the state that the tile has now is applied by
    // hand.
    tileStateChangeHandler();
}

// Defined here, where TileSelectionAnimation is a complete type, as its unique_ptr needs.
TileView::~TileView() = default;

GamefieldSortKey TileView::sortKey() const {
    // A selected tile counts as priority 1, so it beats every layer. At layer 2, posx 4 and posy 6
    // the key is {0, 2, 1, 10}, and {1, 2, 1, 10} once selected.
    return {_tileModel.selected(), _tileModel.layer(), TILE_LAYER_PRIORITY, _tileModel.posx() + _tileModel.posy()};
}

Point TileView::getViewPosition() const {
    return TileViewConfig::positionOnBoard(_tileModel.posx(), _tileModel.posy(), _tileModel.layer());
}

Point TileView::getViewCenterPosition() const {
    using Config = TileViewConfig;
    // The leading 1.0 keeps the halving in floating point, so an odd number of units doesn't lose
    // its half.
    return getViewPosition() + Point{1.0 * Config::TILE_WIDTH_IN_UNITS / 2 * Config::TILE_UNIT_WIDTH,
                                   1.0 * Config::TILE_HEIGHT_IN_UNITS / 2 * Config::TILE_UNIT_HEIGHT};
}

void TileView::setBlockedTilesAssistRequired(bool required) {
    _isBlockedTilesAssistRequired = required;
    updateLock();
}

void TileView::setLayersAbove(int layersAbove) {
    _layersAbove = layersAbove;
    updateShade();
}

void TileView::tileStateChangeHandler() {
    // Comes before the early return, so that a solved tile stops taking touches, and takes them
    // again if it comes back.
    setTouchable(!_tileModel.solved());
    if (_tileModel.solved()) {
        return; // it keeps its look until it bursts
    }
    updateSelection();
    updateLock();
    updateShade();
    if (const auto face = faceOf(_tileModel)) {
        _faceImage->setTexture(face);
    }
}

void TileView::updateSelection() {
    // The image itself records what is shown. Without this check, any other state change would add
    // a second frame and start another animation.
    if (_tileModel.selected() == (_selectedImage != nullptr)) {
        return;
    }
    if (_tileModel.selected()) {
        _selectedImage = create<Image>(_tileModel.goal() ? tileTextures().goal_select : tileTextures().tile_select);
        _selectedImage->setTouchable(false);
        addChild(_selectedImage);
        _selectedAnimation = std::make_unique<TileSelectionAnimation>(*this);
        _selectedAnimation->start();
    } else {
        _selectedImage->removeFromParent();
        _selectedImage.reset();
        _selectedAnimation->remove();
        _selectedAnimation.reset();
    }
}

void TileView::updateLock() {
    constexpr double FADE_TIME = 0.1;
    // Needs both the assist and a blocked tile. The lock fades in, but goes at once.
    const bool locked = _isBlockedTilesAssistRequired && !_tileModel.solvable();
    if (locked == (_lockImage != nullptr)) {
        return;
    }
    if (locked) {
        _lockImage = create<Image>(tileTextures().tile_lock);
        _lockImage->setAlpha(0);
        addChild(_lockImage);
        tween(*_lockImage, {{ALPHA, 1}}, FADE_TIME, {.curve = "linear"});
    } else {
        _lockImage->removeFromParent();
        _lockImage.reset();
    }
}

void TileView::updateShade() {
    constexpr std::uint32_t SHADES[] = {0xFFFFFF, 0xF5ECE6, 0xEBDDD5, 0xE0CFC6, 0xD5C1B8};
    // With 2 layers above the colour is 0xEBDDD5; 7 layers are clamped to index 4, the darkest. A
    // selected tile has index 0 at any depth.
    const int shade =
        _tileModel.selected() ? 0 : std::clamp(_layersAbove, 0, static_cast<int>(std::size(SHADES)) - 1);
    _faceImage->setColor(SHADES[shade]);
}
