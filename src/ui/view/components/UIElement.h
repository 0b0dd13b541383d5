#pragma once

#include "display/Container.h"
#include "view/components/layouts/ILayout.h"

class Quad;
class TextField;

// The base of all that is seen of the game. It has a size of its own, apart from its scale and from what its
// children cover, and draw() arranges the children in it. Setting a size draws nothing yet. Positions and sizes are
// whole units.
class UIElement : public Container {
public:
    double x() const override { return Container::x(); }
    void setX(double x) override;
    double y() const override { return Container::y(); }
    void setY(double y) override;
    // From then on positions keep their fractions.
    void disablePositionRounding() { _positionRounding = false; }

    double width() const override { return _width; }
    void setWidth(double width) override;
    double height() const override { return _height; }
    void setHeight(double height) override;
    // These two draw.
    void setSize(double width, double height);
    void setRect(const Rectangle& rect);

    int widthWithScale() const;
    int heightWithScale() const;
    double right() const { return x() + width(); }
    double bottom() const { return y() + height(); }

    // One scale for both directions, at which the element fits into the box if the limits allow.
    void fitTo(double width, double height, double minScale = 0.25, double maxScale = 1);

    // Runs at each draw().
    void setLayout(std::unique_ptr<ILayout> layout) { _layout = std::move(layout); }

    virtual void draw();

    // To see while developing where the element lies. No layout counts what they add.
    void drawOutline(std::uint32_t color = 0xFF0000, double alpha = 0.25);
    void drawText(const std::string& text, double size = 12, std::uint32_t color = 0xFFFFFF);
    bool isDebugAid(const DisplayObject& child) const;

private:
    int _width = 10;
    int _height = 10;
    bool _positionRounding = true;
    std::unique_ptr<ILayout> _layout;
    std::shared_ptr<Quad> _outline;
    std::shared_ptr<TextField> _outlineText;
};
