#pragma once

#include "runtime/Disposable.h"
#include "runtime/Signal.h"

#include <string>

union SDL_Event;

struct KeyEvent {
    int code; // letters and digits are their capital's character, F1 is 112, the arrows are 37 to 40; 0 for the rest
    bool ctrl = false; // held down at that moment, as shift is
    bool shift = false;
};

// single<Keyboard>(). A test presses a key by calling press() or the signals.
class Keyboard : public Disposable {
public:
    static constexpr int BACKSPACE = 8;
    static constexpr int TAB = 9;
    static constexpr int ENTER = 13;
    static constexpr int ESCAPE = 27; // also a phone's key that leads back
    static constexpr int END = 35;
    static constexpr int HOME = 36;
    static constexpr int LEFT = 37;
    static constexpr int UP = 38;
    static constexpr int RIGHT = 39;
    static constexpr int DOWN = 40;
    static constexpr int DELETE = 46;

    Keyboard();

    Signal<KeyEvent> pressedSignal;
    Signal<KeyEvent> releasedSignal;

    // For as long as this listener lives, he alone hears of pressed keys.
    void setOnlyListener(Callback<KeyEvent> listener) { _onlyListener = std::move(listener); }
    // As if the player had.
    void press(KeyEvent event);

    // What was typed, in whatever script, while somebody wants text.
    Signal<const std::string&> typedSignal;
    void startTyping(); // a phone shows its keyboard
    static bool isOnScreen(); // there is no other one
    void stopTyping();

private:
    void loop_systemEventHandler(const SDL_Event& event);

    Callback<KeyEvent> _onlyListener;
};
