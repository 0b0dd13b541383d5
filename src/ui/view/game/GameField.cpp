/*
 * Shows the tiles and images of the current layout as one board and keeps it fitted to the screen.
 * init() makes the container through clear(), and showCurrentLayout() fills it; as that method
 * just adds views, clear() has to come between two layouts. The model's delegates then start the
 * shuffle and show, pause or remove hints. Resizing and a covered height both end in zoom(), which
 * places the board by _levelPixelBounds, and sortDisplayObjects() restores the drawing order when
 * views have been added.
 */
#include "view/game/GameField.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "model/game/GameModel.h"
#include "model/game/goals/UncoverImagesGoal.h"
#include "model/game/layout/TileViewConfig.h"
#include "runtime/Numbers.h"
#include "view/animations/LayoutIntroSwapFromLeftToRightAnimation.h"
#include "view/animations/shuffle/ComplexSpiralShuffleAnimation.h"
#include "view/animations/tiles/TileHintVegasAnimation.h"
#include "view/game/TileView.h"
#include "view/game/UncoverImageView.h"
#include "view/sound/SoundController.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

#include <algorithm>

namespace {

// What the HUD's strips take from the board's room.
struct Margins {
    double top;
    double bottom;
};

// A square stage counts as portrait.
bool isPortrait() { return single<Screen>().stage().width() <= single<Screen>().stage().height(); }

Margins margins() { return isPortrait() ? Margins{320, 320} : Margins{130, 290}; }

} // namespace

GameField::GameField(GameModel& gameModel) : _gameModel(gameModel) {
    UIElement::setWidth(Stage::SHORT_SIDE);
    UIElement::setHeight(Stage::SHORT_SIDE);
    gameModel.reshuffledDelegate.addFunction<&GameField::gameModel_reshuffledHandler>(this);
    gameModel.levelCompleteDelegate.addFunction<&GameField::removeHints>(this);
    gameModel.hintModel().hintShowedDelegate.addFunction<&GameField::hintModel_hintShowedHandler>(this);
    gameModel.hintModel().hintRemovedDelegate.addFunction<&GameField::removeHints>(this);
    gameModel.stateModel().gameStateChangedDelegate.addFunction<&GameField::state_changedHandler>(this);
    single<Screen>().resizedSignal.addFunction<&GameField::screen_resizedHandler>(this);
    single<TutorialInteractiveObjects>().addObject("gameField", *this);
}

GameField::~GameField() = default;

void GameField::showCurrentLayout(bool isBlockedTilesAssistRequired, Callback<> onShown) {
    _assistFromStart = isBlockedTilesAssistRequired;
    // Measured once and not again as tiles go: zoom() centres the board by it, and the shuffle
    // takes its middle from it.
    _levelPixelBounds = pixelBounds(_gameModel.currentLayout());
    for (TileModel* tile : _gameModel.currentLayout().getUnsolvedTiles()) {
        addTile(*tile);
    }
    if (const auto* goal = dynamic_cast<const UncoverImagesGoal*>(&_gameModel.currentLayout().goal())) {
        for (const auto& image : goal->getImages()) {
            _displayedImages.push_back(create<UncoverImageView>(*image));
            _gameContainer->addChild(_displayedImages.back());
        }
    }
    // The highest layer and the drawing order depend on the whole set, so both wait until all
    // views are added.
    updateShade();
    sortDisplayObjects();
    zoom();
    LayoutIntroSwapFromLeftToRightAnimation::start(_displayedTiles, std::move(onShown));
    SoundController::playSound(Assets::game().sounds.tilesPlacingOnBoard_01);
}

void GameField::clear() {
    // This takes away the containers from addAnimationContainer() too, not just the board's.
    removeChildren();
    _reshuffle.reset();
    _displayedTiles.clear();
    _displayedImages.clear();
    _tileHintAnimations.clear();
    // The new container has no scale or position of ours until the next zoom().
    _gameContainer = create<Container>();
    addChild(_gameContainer);
}

void GameField::setHighlighted(bool highlighted) {
    _highlighted = highlighted;
    for (const auto& tile : _displayedTiles) {
        tile->setBlockedTilesAssistRequired(isBlockedTilesAssistRequired());
    }
}

void GameField::removeTileView(const TileModel& tile) {
    // The view leaves the list but not its container, so it can still be seen until someone takes
    // it from its parent. For a tile without a view this erases nothing.
    std::erase(_displayedTiles, getTileView(tile));
    updateShade();
}

std::shared_ptr<TileView> GameField::getTileView(const TileModel& tile) const {
    // Compared by address, so a copy of a tile finds no view.
    const auto view = std::ranges::find(_displayedTiles, &tile, [](const auto& each) { return &each->tileModel(); });
    return view == _displayedTiles.end() ? nullptr : *view;
}

std::vector<std::shared_ptr<TileView>> GameField::getTileViews(const Tiles& tiles) const {
    std::vector<std::shared_ptr<TileView>> views;
    for (const TileModel* tile : tiles) {
        // Tiles without a view are left out, so the result can be shorter than the input, and
        // indexes needn't match.
        if (const auto view = getTileView(*tile)) {
            views.push_back(view);
        }
    }
    return views;
}

void GameField::sortDisplayObjects() {
    // Disposed hints go first, or the loop below would try to place them.
    std::erase_if(_tileHintAnimations, [](const auto& hint) { return hint->disposed(); });
    std::vector<IGamefieldSortable*> objects;
    const auto collect = [&objects](const auto& sortables) {
        for (const auto& each : sortables) {
            objects.push_back(each.get());
        }
    };
    collect(_displayedTiles);
    collect(_displayedImages);
    collect(_tileHintAnimations);
    // Objects with equal keys stay as collected: tiles, then images, then hints.
    std::ranges::stable_sort(objects, {}, &IGamefieldSortable::sortKey);
    for (int i = 0; i < static_cast<int>(objects.size()); ++i) {
        // Rising indexes bring the sorted objects to the bottom in their order. A child that is in
        // no list, such as a tile view after removeTileView(), ends up above them.
        _gameContainer->setChildIndex(objects[i]->displayObject(), i);
    }
}

void GameField::setCoveredHeight(double height) {
    _coveredHeight = height;
    zoom();
}

Point GameField::middle() {
    const Stage& stage = single<Screen>().stage();
    const auto [top, bottom] = margins();
    // Equal strips leave this in the stage's middle. In landscape, 130 above and 290 below move it
    // up by 80: a height of 1000 gives 420.
    return {stage.width() / 2, (stage.height() + top - bottom) / 2};
}

// Undoes the board's scale and position, so the result can be compared with places of tiles.
Point GameField::getTouchLocation(Point touch) const { return _gameContainer->globalToLocal(touch); }

void GameField::addAnimationContainer(std::shared_ptr<Container> container) {
    container->setTouchable(false);
    addChild(std::move(container));
    // zoom() gives all children the same scale and position, so coordinates of the board hold in
    // the new container too.
    zoom();
}

DisplayObject* GameField::hitTest(Point point) {
    DisplayObject* const hit = UIElement::hitTest(point);
    // The result is never null: a touch between the tiles or beside the board belongs to the
    // field.
    return hit ? hit : this;
}

void GameField::init() {
    UIElement::init();
    clear();
    screen_resizedHandler();
}

void GameField::screen_resizedHandler() {
    const Stage& stage = single<Screen>().stage();
    // The position comes before zoom(), which reads y() to see whether the board reaches the
    // covered part.
    setPosition(half(stage.width() - width()), half(stage.height() - height()));
    zoom();
}

void GameField::gameModel_reshuffledHandler() {
    const Rectangle& bounds = _levelPixelBounds;
    // Half a tile is taken off, so that a tile placed here by its corner has its centre in the
    // middle of the board. The point is in the board's own pixels, before scaling.
    const Point middle{bounds.x + bounds.width / 2 - TileViewConfig::TILE_WIDTH / 2.0,
        bounds.y + bounds.height / 2 - TileViewConfig::TILE_HEIGHT / 2.0};
    _reshuffle = std::make_unique<ComplexSpiralShuffleAnimation>(
        _displayedTiles, middle, Callback<>(lifetime(), [this] { onLayoutReshuffleComplete.call(); }));
    _reshuffle->start();
    sortDisplayObjects();
}

void GameField::hintModel_hintShowedHandler(const TilePairVO& pair) {
    for (const auto& view : getTileViews({pair.tile1, pair.tile2})) {
        _tileHintAnimations.push_back(create<TileHintVegasAnimation>(*view));
        _gameContainer->addChild(_tileHintAnimations.back());
        _tileHintAnimations.back()->start();
    }
    sortDisplayObjects();
}

// Below a popup the hint needn't glow, and nothing is drawn anew for it.
void GameField::state_changedHandler() {
    const bool running = _gameModel.stateModel().gameState() == GameStateType::RUNNING;
    for (const auto& hint : _tileHintAnimations) {
        running ? hint->play(0) : hint->stop();
    }
}

void GameField::removeHints() {
    // The list is emptied before the first remove(), so whatever that sets off finds no hints and
    // can't disturb the loop.
    for (const auto& hint : std::exchange(_tileHintAnimations, {})) {
        hint->remove();
    }
}

void GameField::addTile(TileModel& tile) {
    const auto view = create<TileView>(tile);
    view->setBlockedTilesAssistRequired(isBlockedTilesAssistRequired());
    _gameContainer->addChild(view);
    _displayedTiles.push_back(view);
    // A tile with the id 7 can be found as "tile_7".
    single<TutorialInteractiveObjects>().addObject("tile_" + std::to_string(tile.id()), *view->faceImage());
}

// The highest tiles stand in full light.
void GameField::updateShade() {
    int highestLayer = 0;
    for (const auto& tile : _displayedTiles) {
        highestLayer = std::max(highestLayer, tile->tileModel().layer());
    }
    for (const auto& tile : _displayedTiles) {
        // With tiles on layers 0, 1 and 3 the values are 3, 2 and 0. When the last one on layer 3
        // goes, they become 1 and 0, so the rest grow lighter.
        tile->setLayersAbove(highestLayer - tile->tileModel().layer());
    }
}

Rectangle GameField::pixelBounds(const LayoutModel& layout, bool onlyUnsolved) {
    Rectangle units = layout.getBoardBoundsRectangle(onlyUnsolved);
    if (const auto* goal = dynamic_cast<const UncoverImagesGoal*>(&layout.goal())) {
        for (const auto& image : goal->getImages()) { // they stand out of the tiles
            // With onlyUnsolved, an uncovered image no longer takes room.
            if (!onlyUnsolved || !image->uncovered()) {
                units =
                    units.united({1.0 * image->startX, 1.0 * image->startY, 1.0 * image->width, 1.0 * image->height});
            }
        }
    }
    return {units.x * TileViewConfig::TILE_UNIT_WIDTH, units.y * TileViewConfig::TILE_UNIT_HEIGHT,
        units.width * TileViewConfig::TILE_UNIT_WIDTH, units.height * TileViewConfig::TILE_UNIT_HEIGHT};
}

// In portrait tiles have one size on a screen, unless the board would be wider than it. In landscape, where there is
// less room, they have one in a level, whose boards fill the height between the HUD's strips.
void GameField::zoom() {
    constexpr double MAX_HEIGHT = 11 * TileViewConfig::TILE_HEIGHT;
    constexpr double HORIZONTAL_MARGIN = 20;
    const Stage& stage = single<Screen>().stage();
    const auto [top, bottom] = margins();
    const double room = stage.height() - top - bottom;
    const Rectangle& bounds = _levelPixelBounds;
    // The tighter of height and width decides: on a stage 1000 wide, a board of 1200 can have at
    // most 960 / 1200 = 0.8.
    double scale = std::min(room / MAX_HEIGHT, (stage.width() - 2 * HORIZONTAL_MARGIN) / bounds.width);
    if (!isPortrait()) {
        // Starting from 1 keeps low boards from being enlarged. The highest board of the puzzle
        // decides for all: 800 in a room of 600 gives 0.75.
        scale = 1;
        for (const auto& layout : _gameModel.puzzle()->layouts()) {
            scale = std::min(scale, room / pixelBounds(*layout).height);
        }
    }
    // This is within the field, and puts the board's middle at the height of middle(). The scaled
    // bounds.y is taken off because a board needn't begin at 0.
    double y = half(height() + top - bottom - bounds.height * scale) - bounds.y * scale;

    constexpr double GAP = 20;
    // What is already solved may lie under the covered part, so just the rest of the board is
    // measured.
    const Rectangle left = pixelBounds(_gameModel.currentLayout(), true);
    const double end = stage.height() - _coveredHeight - GAP;
    // The board moves only if its rest would reach below the free part. A stage 1600 high with 500
    // covered ends at 1080.
    if (_coveredHeight > 0 && this->y() + y + left.bottom() * scale > end) {
        // With a top strip of 320, that leaves 760, so a rest 950 high is scaled to 0.8 at most.
        scale = std::min(scale, (end - top) / left.height);
        // Worked out after the scale, so that the lower edge of the rest stands exactly at the
        // end.
        y = end - this->y() - left.bottom() * scale;
    }
    for (const auto& container : children()) {
        container->setScale(scale);
        // x is computed here and not earlier, because the covered part may have lowered the scale.
        container->setPosition(half(width() - bounds.width * scale) - bounds.x * scale, y);
    }
}
