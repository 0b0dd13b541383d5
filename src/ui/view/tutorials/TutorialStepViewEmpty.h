#pragma once

#include "view/tutorials/AbstractTutorialStepView.h"

// Only the character says something.
class TutorialStepViewEmpty : public AbstractTutorialStepView {
public:
    explicit TutorialStepViewEmpty(const TutorialStepData& data) : AbstractTutorialStepView(data) {}
};
