/*
 * Turns SDL's keyboard events into the game's key codes. A key that goes down passes through
 * press(), which picks either the only listener or the signal; a released key goes to its signal
 * in any case. Typed text comes as an event of its own, beside those of the keys.
 */
#include "runtime/Keyboard.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"

#include <SDL.h>
#include <cctype>

namespace {

int codeOf(SDL_Keycode key) {
    // The upper limit comes first, because isalnum() is defined only for values of a character,
    // and SDL's codes for arrows and the like are far larger. "a" is 97 and becomes 65.
    if (key <= SDLK_SPACE || (key < SDLK_DELETE && std::isalnum(key))) {
        return std::toupper(key); // with escape, enter, tab and backspace among them
    }
    if (key >= SDLK_F1 && key <= SDLK_F12) {
        return 112 + (key - SDLK_F1);
    }
    if (key >= SDLK_KP_1 && key <= SDLK_KP_9) {
        // The 3 of the number pad gives 99. Its 0 follows the 9 in SDL's order, so it is handled
        // below.
        return 97 + (key - SDLK_KP_1);
    }
    switch (key) {
    case SDLK_AC_BACK:
        return Keyboard::ESCAPE;
    case SDLK_KP_ENTER:
        return Keyboard::ENTER;
    case SDLK_END:
        return Keyboard::END;
    case SDLK_HOME:
        return Keyboard::HOME;
    case SDLK_LEFT:
        return Keyboard::LEFT;
    case SDLK_UP:
        return Keyboard::UP;
    case SDLK_RIGHT:
        return Keyboard::RIGHT;
    case SDLK_DOWN:
        return Keyboard::DOWN;
    case SDLK_DELETE:
        return Keyboard::DELETE;
    case SDLK_KP_0:
        return 96;
    case SDLK_KP_MULTIPLY:
        return 106;
    case SDLK_KP_PLUS:
        return 107;
    case SDLK_KP_MINUS:
        return 109;
    case SDLK_KP_DIVIDE:
        return 111;
    case SDLK_LSHIFT:
    case SDLK_RSHIFT:
        return 16;
    case SDLK_LCTRL:
    case SDLK_RCTRL:
        return 17;
    default:
        return 0;
    }
}

} // namespace

Keyboard::Keyboard() { single<EventLoop>().systemEventSignal.addFunction<&Keyboard::loop_systemEventHandler>(this); }

void Keyboard::press(KeyEvent event) {
    // The signal stays silent while the only listener is there.
    if (_onlyListener) {
        guarded([&] { _onlyListener(event); });
    } else {
        pressedSignal.call(event);
    }
}

void Keyboard::startTyping() { SDL_StartTextInput(); }

bool Keyboard::isOnScreen() { return SDL_HasScreenKeyboardSupport(); }

void Keyboard::stopTyping() { SDL_StopTextInput(); }

void Keyboard::loop_systemEventHandler(const SDL_Event& event) {
    if (event.type == SDL_TEXTINPUT) {
        typedSignal.call(event.text.text);
    }
    if (event.type != SDL_KEYDOWN && event.type != SDL_KEYUP) {
        return;
    }
    const auto& key = event.key.keysym;
    const KeyEvent keyEvent{codeOf(key.sym), (key.mod & KMOD_CTRL) != 0, (key.mod & KMOD_SHIFT) != 0};
    // SDL repeats this event while a key is held, and each repetition is passed on.
    if (event.type == SDL_KEYDOWN) {
        press(keyEvent);
    } else {
        releasedSignal.call(keyEvent);
    }
}
