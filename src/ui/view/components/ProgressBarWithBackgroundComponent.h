#pragma once

#include "view/components/UIElement.h"

class ImageScale3;
class Texture;

// A bar that fills up from 0 to 1.
class ProgressBarWithBackgroundComponent : public UIElement {
public:
    struct Options {
        double endSize; // of both textures, and what lies between their ends
        double centerSize;
        bool animated = false;
        bool showSmallValues = false; // a fill that is too short for its ends is squeezed, not hidden
    };

    // The background may be none.
    ProgressBarWithBackgroundComponent(
        const std::shared_ptr<Texture>& background, const std::shared_ptr<Texture>& fill, const Options& options);

    double value() const { return _value; }
    void setValue(double value);

    void draw() override;

private:
    std::shared_ptr<ImageScale3> _bg;
    std::shared_ptr<ImageScale3> _fill;
    bool _animated;
    double _value = 0;
};
