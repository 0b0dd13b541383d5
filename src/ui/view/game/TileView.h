#pragma once

#include "display/Container.h"
#include "view/game/IGamefieldSortable.h"

class Image;
class TileModel;
class TileSelectionAnimation;

// One tile of the board. Its origin is the tile's top left corner.
class TileView : public Container, public IGamefieldSortable {
public:
    // The tile outlives the view.
    explicit TileView(TileModel& tileModel);
    ~TileView() override;

    TileModel& tileModel() const { return _tileModel; }
    const std::shared_ptr<Image>& faceImage() const { return _faceImage; }

    GamefieldSortKey sortKey() const override;
    DisplayObject& displayObject() override { return *this; }

    // Where the tile belongs, wherever it is drawn at the moment.
    Point getViewPosition() const;
    Point getViewCenterPosition() const;

    // Shows which tiles are blocked.
    void setBlockedTilesAssistRequired(bool required);
    // So many layers of the board lie above: the more, the more it stands in the shade.
    void setLayersAbove(int layersAbove);

private:
    void tileStateChangeHandler();
    void updateSelection();
    void updateLock();
    void updateShade();

    TileModel& _tileModel;
    std::shared_ptr<Image> _faceImage;
    std::shared_ptr<Image> _selectedImage;
    std::unique_ptr<TileSelectionAnimation> _selectedAnimation;
    std::shared_ptr<Image> _lockImage;
    bool _isBlockedTilesAssistRequired = false;
    int _layersAbove = 0;
};
