#pragma once

#include "model/levels/LevelGoalType.h"
#include "view/components/icons/AbstractGameIcon.h"

// What a level asks for.
class GoalIcon : public AbstractGameIcon {
public:
    explicit GoalIcon(LevelGoalType type, std::uint32_t amount = 0, bool big = false);
};
