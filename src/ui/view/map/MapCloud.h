#pragma once

#include "view/components/UIElement.h"

class Image;
struct CloudLayout;

// One of the three clouds. It lets touches through.
class MapCloud : public UIElement {
public:
    MapCloud(unsigned cloudType, bool flip, double scale);
    explicit MapCloud(const CloudLayout& layout);

    static std::shared_ptr<MapCloud> createRandom(double scale, bool flip = false);

    // It gives way like a cushion.
    void squash();

private:
    void spring();

    std::shared_ptr<Image> _image;
    double _scaleX; // negative for a flipped one
    double _scaleY;
    bool _squashing = false;
};
