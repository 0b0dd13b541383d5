#pragma once

#include "view/components/UIElement.h"

// Rows of scenery that follow the scrolling areas, but slower or faster, since they measure less or more. Only the
// rows in sight are shown.
class MapParallaxLayer : public UIElement {
public:
    MapParallaxLayer() { setTouchable(false); }

    // From 0 at the top to 1 at the bottom of the map.
    void setPositionInPercent(double position);

    void draw() override;

protected:
    void addRow(std::shared_ptr<Container> row) { addChild(std::move(row)); }

    virtual double rowHeight() const = 0;
    virtual double spacing() const = 0; // between two rows

private:
    double _position = 0;
};
