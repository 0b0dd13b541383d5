#pragma once

#include "runtime/RepeatingTimer.h"
#include "view/components/UIElement.h"

class Image;
class UITextField;

// A clock, and how long it still takes until a moment of the game's time: "2h 5m".
class TimeLeftView : public UIElement {
public:
    struct Options {
        double clockScale = 0.42;
        double textScale = 0.55;
        unsigned units = 2; // at most
        bool centered = false; // else it begins at the left
    };

    TimeLeftView(double moment, const Options& options);

    void draw() override;

private:
    void place();
    double textOffset() const;
    void tick();

    double _moment;
    Options _options;
    std::shared_ptr<Image> _clock;
    std::shared_ptr<UITextField> _text;
    RepeatingTimer _timer;
};
