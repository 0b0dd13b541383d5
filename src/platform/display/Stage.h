#pragma once

#include "display/Container.h"

// The root of all that is seen. Its shorter side measures SHORT_SIDE units, whatever the window's size. Listeners on
// it hear all touches.
class Stage : public Container {
public:
    static constexpr double SHORT_SIDE = 1536;

    Stage();

    double width() const override { return _width; }
    double height() const override { return _height; }

    void setSize(double width, double height);

    std::uint32_t color() const { return _color; }
    void setColor(std::uint32_t color) { _color = color; }

    // The stage itself where there is nothing else.
    DisplayObject* hitTest(Point point) override;
    // Whether the object, or something in it, is the topmost where a touch has this position.
    bool isTouchOver(const DisplayObject& object, Point position);

private:
    double _width = SHORT_SIDE;
    double _height = SHORT_SIDE;
    std::uint32_t _color = 0;
};
