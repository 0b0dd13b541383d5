/*
 * Subscribes to key presses once and applies them to whichever object was attached last.
 */
#include "view/support/DebugObjectMover.h"

#include "display/DisplayObject.h"
#include "runtime/Keyboard.h"
#include "runtime/Single.h"

#include <cstdio>

DebugObjectMover::DebugObjectMover() {
    single<Keyboard>().pressedSignal.addFunction<&DebugObjectMover::keyboard_pressedHandler>(this);
}

void DebugObjectMover::attachObject(DisplayObject& object, const std::string& name) {
    // Held weakly, so that attaching keeps no object alive. The object must already belong to a
    // shared_ptr, or shared_from_this() throws.
    _object = std::static_pointer_cast<DisplayObject>(object.shared_from_this());
    _name = name;
}

void DebugObjectMover::keyboard_pressedHandler(KeyEvent event) {
    const auto object = _object.lock();
    // Relies on the codes of the four arrow keys lying together, from LEFT to DOWN.
    if (!object || event.code < Keyboard::LEFT || event.code > Keyboard::DOWN) {
        return;
    }
    const int step = event.ctrl ? 1 : 10;
    // Each difference is -1, 0 or 1: LEFT gives x = -1 and y = 0, so the object moves by -10, or
    // by -1 with Ctrl.
    const int x = (event.code == Keyboard::RIGHT) - (event.code == Keyboard::LEFT);
    const int y = (event.code == Keyboard::DOWN) - (event.code == Keyboard::UP);
    object->setPosition(object->x() + step * x, object->y() + step * y);
    std::printf("%s: \"x\": %.0f, \"y\": %.0f\n", _name.c_str(), object->x(), object->y());
}
