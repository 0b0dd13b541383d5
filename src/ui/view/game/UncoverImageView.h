#pragma once

#include "display/Container.h"
#include "view/game/IGamefieldSortable.h"

class Image;
class UncoverImageModel;

// A crate under the tiles. When nothing lies on it any more, an animal escapes from it.
class UncoverImageView : public Container, public IGamefieldSortable {
public:
    explicit UncoverImageView(UncoverImageModel& model);

    GamefieldSortKey sortKey() const override;
    DisplayObject& displayObject() override { return *this; }

private:
    void model_changedHandler();
    void showImage();
    void letAnimalEscape();
    Rectangle place() const;

    UncoverImageModel& _model;
    std::shared_ptr<Image> _image;
    std::weak_ptr<DisplayObject> _escape;
};
