#pragma once

#include "runtime/Timers.h"
#include "view/components/UIElement.h"

class ImageSimple;
class SkeletonAnimationWrapper;

// Little time is left, or few moves: the screen's edge flashes red, and the mascot looks in, worried. It covers the
// whole HUD.
class GameHudAlarm : public UIElement {
public:
    // So long the mascot stays.
    explicit GameHudAlarm(double characterSeconds);

    void start();
    void stop();
    bool isActive() const { return _active; }

    void draw() override;

private:
    void showCharacter();
    void hideCharacter();

    double _characterSeconds;
    bool _active = false;
    std::shared_ptr<ImageSimple> _vignette;
    std::shared_ptr<Container> _corner = create<Container>(); // where the mascot looks in
    std::shared_ptr<SkeletonAnimationWrapper> _character;
    TimerId _characterTimer;
};
