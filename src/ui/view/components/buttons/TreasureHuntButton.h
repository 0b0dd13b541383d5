#pragma once

#include "runtime/RepeatingTimer.h"
#include "view/components/buttons/Button.h"

class TreasureHuntModel;

// Leads to the treasures of the running hunt, and counts down to its end. Without one it is hidden.
class TreasureHuntButton : public Button {
public:
    explicit TreasureHuntButton(TreasureHuntModel& hunt);

private:
    void update();

    TreasureHuntModel& _hunt;
    std::shared_ptr<UITextField> _timeLeft;
    RepeatingTimer _timer;
};
