#pragma once

#include "util/delegate/Delegate.h"

// An animation that others wait for. It tells its end exactly once: when it is over, or when it is disposed before.
class IAnimation {
public:
    virtual ~IAnimation() = default;

    Delegate<IAnimation&> animationCompleteDelegate;

protected:
    // For the end of the animation, and for onDispose().
    void setAnimationComplete() {
        if (!_animationComplete) {
            _animationComplete = true;
            animationCompleteDelegate.call(*this);
        }
    }

private:
    bool _animationComplete = false;
};
