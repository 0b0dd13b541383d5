#pragma once

#include "view/components/layouts/ILayout.h"

// Sets the children one after the other, with a gap between them, and makes the element as long as the line.
// Across the line children stay where they are.
class LineLayout : public ILayout {
public:
    struct Options {
        int gap = 0; // neighbours overlap when it is negative
        // The element becomes as thick as the thickest child, and the first time all children begin at its edge.
        bool adjustContainerBothSizes = false;
        bool skipInvisibleItems = false;
    };

    void setGap(int gap) { _options.gap = gap; }
    int gap() const { return _options.gap; }

    void position(UIElement& element) override;

protected:
    enum class Direction { HORIZONTAL, VERTICAL };

    LineLayout(Direction direction, const Options& options)
        : _direction(direction), _options(options), _resetPositions(options.adjustContainerBothSizes) {}

private:
    Direction _direction;
    Options _options;
    bool _resetPositions;
};
