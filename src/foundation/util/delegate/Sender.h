#pragma once

#include "runtime/Disposable.h"

// The object whose event it is. A listener takes it as whatever class it knows it to be:
//     void LevelView::level_changedHandler(const LevelModel& level);
class Sender {
public:
    Sender(Disposable& object) : _object(object) {}

    template <class T>
    operator T&() const {
        return dynamic_cast<T&>(_object);
    }

private:
    Disposable& _object;
};
