#pragma once

#include "assets/MapLayout.h"
#include "display/Container.h"
#include "runtime/Timers.h"

class AbstractAnimation;
class SkeletonAnimationWrapper;

// The decorations of an area. Each one plays, rests for its own while, and plays again.
class AreaAnimationsContainer : public Container {
public:
    AreaAnimationsContainer(const AbstractAnimation& source, const std::vector<MapAnimationConfig>& configs);

    void play(); // goes on when they play already
    void stop();

private:
    struct Decoration {
        std::shared_ptr<SkeletonAnimationWrapper> animation;
        MapAnimationConfig config;
        TimerId timer;
    };

    void wait(Decoration& decoration);

    std::vector<Decoration> _decorations;
    bool _playing = false;
};
