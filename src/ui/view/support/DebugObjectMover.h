#pragma once

#include "runtime/Disposable.h"

#include <string>

class DisplayObject;
struct KeyEvent;

// For laying out the map by hand: the arrow keys move the object that was attached last, by 10 units, or by 1 with
// Ctrl, and the console tells where it is, as the layout files write it. single<DebugObjectMover>() serves all.
class DebugObjectMover : public Disposable {
public:
    DebugObjectMover();

    void attachObject(DisplayObject& object, const std::string& name);

private:
    void keyboard_pressedHandler(KeyEvent event);

    std::weak_ptr<DisplayObject> _object;
    std::string _name;
};
