#pragma once

#include "display/Container.h"

class Image;

// Turns while something takes its time. Its position is the circle's middle.
class CirclePreloader : public Container {
public:
    explicit CirclePreloader(std::uint32_t color = 0xFFFFFF);

    void play();

private:
    void turn(double seconds);

    std::shared_ptr<Image> _body;
};
