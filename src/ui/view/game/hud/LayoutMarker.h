#pragma once

#include "view/components/UIElement.h"

class Image;

// One of the layouts that a level asks for: not reached yet, being played, or done.
class LayoutMarker : public UIElement {
public:
    enum class State { UNREACHED, ACTIVE, DONE };

    // A line leads from every marker but the last to the next one.
    explicit LayoutMarker(bool last);

    void setState(State state);

private:
    bool _last;
    State _state = State::UNREACHED;
    std::shared_ptr<Image> _background;
    std::shared_ptr<Image> _icon;
};
