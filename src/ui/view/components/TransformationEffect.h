#pragma once

#include "display/Point.h"

#include <map>
#include <memory>

class SharedObject;
class UIElement;

// Lets the children of an element glide from where they were before a draw() to where it has put them.
class TransformationEffect {
public:
    void prepare(const UIElement& element);
    void play(UIElement& element);

private:
    double _width = 0;
    double _height = 0;
    std::map<std::weak_ptr<SharedObject>, Point, std::owner_less<>> _positions; // on the stage
};
