/*
 * Turns a share of the scrolling into row positions, and repeats this on each draw, when sizes may
 * have changed.
 */
#include "view/map/MapParallaxLayer.h"

#include "view/map/MapAreasList.h"

void MapParallaxLayer::setPositionInPercent(double position) {
    _position = position;
    const double step = rowHeight() + spacing();
    const double contentSize = step * static_cast<double>(children().size()) - spacing() + MapAreasList::PADDING_LAST;
    // Ten rows of 300 with gaps of 60 make 3990; at height 990, position 0.5 gives -1500.
    double y = -std::max(0., contentSize - height()) * _position;
    for (const auto& row : children()) {
        row->setY(y);
        row->setVisible(y < height() && y + rowHeight() + spacing() > 0); // clouds hang over their row's end
        y += step;
    }
}

void MapParallaxLayer::draw() {
    UIElement::draw();
    setPositionInPercent(_position);
}
