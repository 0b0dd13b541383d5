#pragma once

#include "display/Touch.h"
#include "runtime/Disposable.h"

#include <cstdint>
#include <optional>

class Stage;
union SDL_Event;

// Turns what mouse and fingers do into touches on the stage. There is one pointer: while it is down, further
// fingers are ignored. Touches are told once a turn; of several moves in one turn the last counts.
class Pointer : public Disposable {
public:
    Pointer(Stage& stage, Stage& overlay);

    // The next turn delivers it. The position is on the stage, the time in seconds.
    void add(TouchPhase phase, Point position, double time);
    // The system takes the touch away: it ends where it is.
    void cancel();

private:
    struct Step {
        TouchPhase phase;
        Point position;
        double time;
        bool cancelled = false;
    };

    void loop_systemEventHandler(const SDL_Event& event);
    void loop_systemEventsReadHandler();
    void deliver(const Step& step);
    void begin(const Step& step);
    DisplayObject& objectAt(Point position);

    Stage& _stage;
    Stage& _overlay;
    std::vector<Step> _steps;
    std::optional<std::int64_t> _finger; // the one that is down
    std::optional<Touch> _touch;
    std::vector<std::weak_ptr<DisplayObject>> _hovered;
};
