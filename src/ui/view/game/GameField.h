#pragma once

#include "model/game/layout/TileModel.h"
#include "model/game/layout/TilePairVO.h"
#include "view/components/UIElement.h"

class ComplexSpiralShuffleAnimation;
class GameModel;
class IGamefieldSortable;
class LayoutModel;
class TileHintVegasAnimation;
class TileView;
class UncoverImageView;

// The board of a running game: a square as wide as the screen's shorter side, in its middle. Everything on it is
// measured in board pixels, which the size of the screen scales.
class GameField : public UIElement {
public:
    // The model outlives the field.
    explicit GameField(GameModel& gameModel);
    ~GameField() override;

    GameModel& gameModel() const { return _gameModel; }

    Delegate<> onLayoutReshuffleComplete; // every tile has reached its new place

    // The callback comes when all tiles have slid in. Some levels mark blocked tiles from the start.
    void showCurrentLayout(bool isBlockedTilesAssistRequired, Callback<> onShown);
    void clear();

    // An item marks them too.
    void setHighlighted(bool highlighted);
    bool isBlockedTilesAssistRequired() const { return _assistFromStart || _highlighted; }

    // Forgets the view of a tile that was taken, and leaves it to an animation.
    void removeTileView(const TileModel& tile);

    const std::vector<std::shared_ptr<TileView>>& displayedTiles() const { return _displayedTiles; }
    std::shared_ptr<TileView> getTileView(const TileModel& tile) const; // or none
    std::vector<std::shared_ptr<TileView>> getTileViews(const Tiles& tiles) const;

    // After a tile was selected or has come. Whatever flies off stays on top.
    void sortDisplayObjects();

    // A popup lies over this much of the screen's lower part: all tiles that are left stay in sight above it.
    void setCoveredHeight(double height);

    const Rectangle& getLevelPixelBounds() const { return _levelPixelBounds; } // with the tiles that were taken
    static Point middle(); // where every board has its own, on the stage
    Point getTouchLocation(Point touch) const; // from the stage to board pixels

    // A container above the board, in board pixels. It takes itself off.
    void addAnimationContainer(std::shared_ptr<Container> container);

    // Touches beside the tiles are the field's too: they may be meant for one.
    DisplayObject* hitTest(Point point) override;

protected:
    void init() override;

private:
    void screen_resizedHandler();
    void gameModel_reshuffledHandler();
    void hintModel_hintShowedHandler(const TilePairVO& pair);
    void state_changedHandler();
    void removeHints();

    void addTile(TileModel& tile);
    void updateShade();
    static Rectangle pixelBounds(const LayoutModel& layout, bool onlyUnsolved = false);
    void zoom();

    GameModel& _gameModel;
    Rectangle _levelPixelBounds; // the model may be at the next layout already
    std::shared_ptr<Container> _gameContainer;
    std::vector<std::shared_ptr<TileView>> _displayedTiles;
    std::vector<std::shared_ptr<UncoverImageView>> _displayedImages;
    std::vector<std::shared_ptr<TileHintVegasAnimation>> _tileHintAnimations;
    std::unique_ptr<ComplexSpiralShuffleAnimation> _reshuffle;
    double _coveredHeight = 0;
    bool _assistFromStart = false;
    bool _highlighted = false;
};
