#pragma once

#include "display/Image.h"

// A picture with holes in it. They are only seen: touches meet the whole picture.
class ImageWithHoles : public Image {
public:
    explicit ImageWithHoles(std::shared_ptr<Texture> texture) : Image(std::move(texture)) { clearHoles(); }

    // In the picture's own coordinates, before it is scaled. Where a shape is opaque the picture stays, so a soft one
    // gives soft edges; such holes lie apart from each other. Without a shape all is cut out.
    void addHole(const Rectangle& place, std::shared_ptr<Texture> shape = nullptr);
    void clearHoles();

    void render(Renderer& renderer, const Matrix& transform, double alpha) const override;

private:
    struct ShapedHole {
        Rectangle place;
        std::shared_ptr<Texture> shape;
    };
    std::vector<Rectangle> _wholeParts; // around the holes
    std::vector<ShapedHole> _shapedHoles;
};
