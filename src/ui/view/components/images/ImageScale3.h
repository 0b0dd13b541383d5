#pragma once

#include "view/components/UIElement.h"

class Image;
class Texture;

// A bar whose ends keep their size while the piece between them is stretched. Too short for its ends, it hides.
class ImageScale3 : public UIElement {
public:
    enum class Direction { HORIZONTAL, VERTICAL };

    struct Options {
        Direction direction = Direction::HORIZONTAL;
        bool useMinSize = true; // off: it never counts as too short
        bool neverHide = false; // becomes long enough instead
    };

    ImageScale3(std::shared_ptr<Texture> texture, double firstSize, double centerSize, const Options& options);
    ImageScale3(std::shared_ptr<Texture> texture, double firstSize, double centerSize)
        : ImageScale3(std::move(texture), firstSize, centerSize, Options()) {}

    // The thickness of a horizontal bar.
    void setHeightForHorizontalLayout(double height);

    void draw() override;

private:
    bool _horizontal;
    bool _neverHide;
    double _minSize;
    std::shared_ptr<Image> _firstPiece;
    std::shared_ptr<Image> _centerPiece;
    std::shared_ptr<Image> _lastPiece;
};
