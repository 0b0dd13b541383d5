/*
 * Turns SDL's mouse and finger events into steps, gathers them while the loop reads system events,
 * and then delivers them as touch events. add() and cancel() only queue; deliver() holds each step
 * against the touch that is down, and begin() looks up the object under a new press or hover.
 * _finger is the finger being followed, _touch the touch that has begun and not ended, and
 * _hovered the objects under the last hover.
 */
#include "display/Pointer.h"

#include "display/Stage.h"
#include "display/TouchEvent.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"

#include <SDL.h>
#include <algorithm>
#include <map>

namespace {

// Stands for a mouse that has left the window: so far off that no object of ordinary size lies
// there.
constexpr Point OUTSIDE{-1e6, -1e6};

struct WindowSize {
    // The sizes are divided by, so a window that is not found counts as 1 by 1.
    int width = 1;
    int height = 1;

    explicit WindowSize(std::uint32_t windowId) {
        if (SDL_Window* const window = SDL_GetWindowFromID(windowId)) {
            SDL_GetWindowSize(window, &width, &height);
        }
    }
};

double seconds(std::uint32_t milliseconds) { return milliseconds / 1000.0; }

void showCursor(SDL_SystemCursor shape) {
    // Each shape is created once and kept, as SDL goes on using the cursor after it was set.
    static std::map<SDL_SystemCursor, SDL_Cursor*> cursors;
    auto& cursor = cursors[shape];
    if (!cursor) {
        cursor = SDL_CreateSystemCursor(shape);
    }
    SDL_SetCursor(cursor);
}

} // namespace

Pointer::Pointer(Stage& stage, Stage& overlay) : _stage(stage), _overlay(overlay) {
    auto& loop = single<EventLoop>();
    loop.systemEventSignal.addFunction<&Pointer::loop_systemEventHandler>(this);
    loop.systemEventsReadSignal.addFunction<&Pointer::loop_systemEventsReadHandler>(this);
}

void Pointer::add(TouchPhase phase, Point position, double time) {
    const bool onTheWay = phase == TouchPhase::MOVED || phase == TouchPhase::HOVER;
    // Only the step directly before is replaced, so a move never jumps over a press or release:
    // BEGAN, MOVED, MOVED, ENDED becomes BEGAN, MOVED, ENDED.
    if (onTheWay && !_steps.empty() && _steps.back().phase == phase) {
        _steps.pop_back();
    }
    _steps.push_back({phase, position, time});
}

void Pointer::cancel() {
    // Later events of this finger no longer match, and the next finger that goes down is accepted.
    // The step's position and time stay unused, since deliver() calls Touch::cancel() for it.
    _finger.reset();
    _steps.push_back({.phase = TouchPhase::ENDED, .position = {}, .time = 0, .cancelled = true});
}

void Pointer::loop_systemEventHandler(const SDL_Event& event) {
    const auto mouse = [&](std::uint32_t window, TouchPhase phase, int x, int y) {
        const WindowSize size(window);
        // From window to stage units: x 200 in a window of 800 is 100 on a stage of 400.
        add(phase, {_stage.width() * x / size.width, _stage.height() * y / size.height},
            seconds(event.common.timestamp));
    };
    const auto finger = [&](TouchPhase phase) {
        const SDL_TouchFingerEvent& touch = event.tfinger;
        // SDL can report the mouse as a finger and a finger as the mouse. Both copies are dropped,
        // here and in the mouse cases below, or one press would count twice.
        if (touch.touchId != SDL_MOUSE_TOUCHID && _finger == touch.fingerId) {
            add(phase, {_stage.width() * touch.x, _stage.height() * touch.y}, seconds(touch.timestamp));
        }
    };

    switch (event.type) {
    case SDL_MOUSEMOTION:
        if (event.motion.which != SDL_TOUCH_MOUSEID) {
            mouse(event.motion.windowID,
                event.motion.state & SDL_BUTTON_LMASK ? TouchPhase::MOVED : TouchPhase::HOVER, event.motion.x,
                event.motion.y);
        }
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT) {
            mouse(event.button.windowID, event.type == SDL_MOUSEBUTTONDOWN ? TouchPhase::BEGAN : TouchPhase::ENDED,
                event.button.x, event.button.y);
        }
        break;
    case SDL_FINGERDOWN:
        if (!_finger) {
            // Set first, because finger() lets only the followed finger through.
            _finger = event.tfinger.fingerId;
            finger(TouchPhase::BEGAN);
        }
        break;
    case SDL_FINGERMOTION:
        finger(TouchPhase::MOVED);
        break;
    case SDL_FINGERUP:
        // Must come before the reset, after which finger() would ignore the event.
        finger(TouchPhase::ENDED);
        if (_finger == event.tfinger.fingerId) {
            _finger.reset();
        }
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_LEAVE) {
            // A hover over nothing, by which the objects under the mouse learn that it left.
            add(TouchPhase::HOVER, OUTSIDE, seconds(event.common.timestamp));
        }
        break;
    default:
        break;
    }
}

void Pointer::loop_systemEventsReadHandler() {
    // A listener may start a loop of its own, or feed new touches.
    for (const Step& step : std::exchange(_steps, {})) {
        deliver(step);
    }
}

void Pointer::deliver(const Step& step) {
    const bool begins = step.phase == TouchPhase::HOVER || step.phase == TouchPhase::BEGAN;
    // A press or hover needs that no touch is down, a move or end that one is. So a hover during a
    // touch is dropped, and so is an ENDED after a cancel.
    if (begins == _touch.has_value()) {
        return; // a second button or finger, or the rest of a cancelled touch
    }
    if (begins) {
        begin(step);
        return;
    }
    if (step.cancelled) {
        _touch->cancel();
    } else {
        _touch->advance(step.phase, step.position, step.time);
    }
    // Listeners get a copy, and an ended touch is cleared before they run: one that starts a loop
    // of its own can then receive a new press.
    const Touch touch = *_touch;
    if (step.phase == TouchPhase::ENDED) {
        _touch.reset();
    }
    TouchEvent event({touch});
    event.tell(touch.receivers());
}

void Pointer::begin(const Step& step) {
    const Touch touch(0, step.phase, step.position, objectAt(step.position), step.time);
    Touch::Receivers left;
    for (const auto& watch : std::exchange(_hovered, {})) {
        // Skips objects that are gone by now and those that the new touch is still in; the others
        // have been left.
        if (const auto object = watch.lock(); object && !touch.isIn(*object)) {
            left.push_back(object);
        }
    }
    if (step.phase == TouchPhase::BEGAN) {
        _touch = touch;
    } else {
        _hovered.assign(touch.receivers().begin(), touch.receivers().end());
        const bool hand =
            std::ranges::any_of(touch.receivers(), [](const auto& receiver) { return receiver->handCursor(); });
        showCursor(hand ? SDL_SYSTEM_CURSOR_HAND : SDL_SYSTEM_CURSOR_ARROW);
    }
    TouchEvent event({touch});
    event.tell(touch.receivers());
    TouchEvent leaveEvent({touch}); // the first may have been stopped
    leaveEvent.tell(left);
}

DisplayObject& Pointer::objectAt(Point position) {
    // The overlay lies above the stage and is asked first. When the hit is the overlay itself,
    // nothing on it was met, and the stage decides. Both results are dereferenced, so the hit
    // tests have to find an object, even at OUTSIDE.
    DisplayObject* const above = _overlay.hitTest(_overlay.globalToLocal(position));
    return above == &_overlay ? *_stage.hitTest(position) : *above;
}
