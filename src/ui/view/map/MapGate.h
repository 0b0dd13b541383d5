#pragma once

#include "view/components/buttons/Button.h"

class AreaLockModel;
class Image;

// Stands where the next area begins, with the friends who help to open it. It belongs to that area's lock.
class MapGate : public Button {
public:
    enum State { NOT_ACTIVE, ACTUAL, PASSED };

    explicit MapGate(AreaLockModel& lock);

    AreaLockModel& lock() const { return _lock; }

    // Only the actual gate takes taps.
    State state() const { return _state; }
    void setState(State state);

private:
    MapGate(AreaLockModel& lock, std::shared_ptr<Image> picture);
    void updateAvatars();

    AreaLockModel& _lock;
    State _state = NOT_ACTIVE;
    std::shared_ptr<Image> _picture;
    std::shared_ptr<UIElement> _avatars;
};
