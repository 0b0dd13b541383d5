#pragma once

#include "runtime/Disposable.h"
#include "runtime/Timers.h"

#include <memory>

class MapLevelButton;
class SkeletonAnimationWrapper;

// Makes the newest level shine, one at a time. In the first levels an arrow points at it.
class MapLevelHighlight : public Disposable {
public:
    explicit MapLevelHighlight(bool withArrow);

    void attachTo(MapLevelButton& button);
    void detach();

private:
    void play();

    std::shared_ptr<SkeletonAnimationWrapper> _bottom; // behind the button
    std::shared_ptr<SkeletonAnimationWrapper> _top;
    std::shared_ptr<SkeletonAnimationWrapper> _arrow; // may be none
};
