#pragma once

#include "view/tutorials/AbstractTutorialStepView.h"

// Only the character says something.
class TutorialStepViewEmpty : public AbstractTutorialStepView {
public:
    using AbstractTutorialStepView::AbstractTutorialStepView;
};
