#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"
#include "runtime/Timers.h"

#include <vector>

class DisplayObject;

// Lets the parts of a popup drop into their places one after another. It moves their pivots, so that a popup that is
// drawn anew meanwhile places them as always.
class PopupShowElementsAnimator : public Disposable {
public:
    // From so many times 100 units above its place; from below when it is negative.
    void addElement(std::shared_ptr<DisplayObject> element, double multiplier = 1);

    // Hides all elements.
    void reset();
    // After so many seconds. The callback comes when all have arrived, unless it is cancelled.
    void play(double delay, Callback<> onDone);
    void cancel();

protected:
    // Puts all elements into their places.
    void onDispose() override;

private:
    struct Element {
        std::shared_ptr<DisplayObject> object;
        double restPivotY;
        double distance;
    };

    static void hide(const Element& element);

    std::vector<Element> _elements;
    TimerId _end;
};
