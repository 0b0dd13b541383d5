#pragma once

#include "view/components/UIElement.h"

class ImageWithHoles;

// Hides the game behind the area's picture, but for some holes. The holes are only seen: it takes all touches.
class TutorialVeil : public UIElement {
public:
    TutorialVeil();

    void clearHoles();
    // Round corners have soft edges. A hole may leave the screen.
    void addHole(const Rectangle& hole, double cornerRadius = 0);

    void draw() override;

private:
    std::shared_ptr<ImageWithHoles> _image;
    double _aspectRatio = 1;
};
