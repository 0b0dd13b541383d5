#pragma once

#include "display/ColorMatrix.h"
#include "display/DisplayObject.h"

#include <optional>

// Holds other display objects, the first at the bottom. It owns them: they are disposed with it.
class Container : public DisplayObject {
public:
    ~Container() override;

    const std::vector<std::shared_ptr<DisplayObject>>& children() const { return _children; }

    // A child of another parent leaves that parent first, and one that is already here moves. An index counts
    // without the moving child.
    void addChild(std::shared_ptr<DisplayObject> child);
    void addChildAt(std::shared_ptr<DisplayObject> child, int index);
    void addChildBelow(std::shared_ptr<DisplayObject> child, const DisplayObject& sibling);

    // -1 for what is no child.
    int childIndex(const DisplayObject& child) const;
    void setChildIndex(DisplayObject& child, int index);

    // They are disposed, unless they are to come back.
    void removeChild(DisplayObject& child, bool dispose = true);
    void removeChildren(bool dispose = true);

    // What lies outside the rectangle, in the own coordinates, is neither drawn nor touched.
    const std::optional<Rectangle>& clip() const { return _clip; }
    void setClip(const std::optional<Rectangle>& clip) { _clip = clip; }

    // Changes the colours of all that is in the container.
    const std::optional<ColorMatrix>& colorMatrix() const { return _colorMatrix; }
    void setColorMatrix(const std::optional<ColorMatrix>& colorMatrix) { _colorMatrix = colorMatrix; }

    Rectangle boundsAfter(const Matrix& transform) const override;
    DisplayObject* hitTest(Point point) override;
    void render(Renderer& renderer, const Matrix& transform, double alpha) const override;

protected:
    void onDispose() override;

private:
    void setStage(Stage* stage, std::vector<std::shared_ptr<DisplayObject>>& listeners) override;
    void renderChildren(Renderer& renderer, const Matrix& transform, double alpha) const;
    void changeStage(DisplayObject& child, Stage* stage);

    std::vector<std::shared_ptr<DisplayObject>> _children;
    std::optional<Rectangle> _clip;
    std::optional<ColorMatrix> _colorMatrix;
};
