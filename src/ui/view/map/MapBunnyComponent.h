#pragma once

#include "runtime/Timers.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/UIElementWithPreventDispose.h"

class LevelId;
class MapView;

// The rabbit at the player's newest level. It walks there from the last one, or vanishes and appears where that lies
// in another area. It outlives the views of the map, and remembers where it stood.
class MapBunnyComponent : public Disposable {
public:
    MapBunnyComponent();
    ~MapBunnyComponent() override;

    void move(const MapView& mapView, const LevelId& level);
    // Takes it off the map.
    void disable();

private:
    void goOn();
    void appear();
    void walk();
    void leave();
    void idle();
    void playSpecialIdle();

    void placeAt(const LevelId& level);
    Point positionAt(const LevelId& level) const;
    void play(const char* animation, int count, Callback<> onDone = {});

    std::shared_ptr<UIElementWithPreventDispose> _view = create<UIElementWithPreventDispose>();
    std::shared_ptr<SkeletonAnimationWrapper> _animation;
    const MapView* _mapView = nullptr;
    const LevelId* _level = nullptr; // where it stands; none before it has appeared
    const LevelId* _goal = nullptr;
    bool _busy = false; // a newer goal has to wait
    TimerId _idleTimer;
};
