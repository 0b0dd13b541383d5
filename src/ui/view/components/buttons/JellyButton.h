#pragma once

#include "runtime/Timers.h"
#include "view/components/buttons/Button.h"

// Can pulse while it waits for a tap.
class JellyButton : public Button {
public:
    using Button::Button;

    // The pause between two pulses, in seconds.
    void playAnimation(double delay = 1.5);
    void stopAnimation();

protected:
    void stateChangeHandler(DisplayState state) override;

private:
    void squash(double delay);
    void spring();
    void rest();

    bool _animating = false;
    double _animationDelay = 0;
    TimerId _pulse;
};
