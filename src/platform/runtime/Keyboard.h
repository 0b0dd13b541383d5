#pragma once

#include "runtime/Disposable.h"
#include "runtime/Signal.h"

union SDL_Event;

struct KeyEvent {
    int code; // letters and digits are their capital's character; F1 is 112, the arrows are 37 to 40
    bool ctrl = false; // held down at that moment, as shift is
    bool shift = false;
};

// single<Keyboard>(). A test presses a key by calling the signals.
class Keyboard : public Disposable {
public:
    Keyboard();

    Signal<KeyEvent> pressedSignal;
    Signal<KeyEvent> releasedSignal;

private:
    void loop_systemEventHandler(const SDL_Event& event);
};
