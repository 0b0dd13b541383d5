#pragma once

#include "view/tutorials/AbstractTutorialStepView.h"

class Image;

// Shows limit and goal, in the upper corners of the game screen.
class TutorialStepViewLevelGoals : public AbstractTutorialStepView {
public:
    using AbstractTutorialStepView::AbstractTutorialStepView;

    void draw() override;

protected:
    void build() override;
    void drawHoles(TutorialVeil& veil) override;

private:
    std::shared_ptr<Image> _hudTimerHighlightImage;
    std::shared_ptr<Image> _hudGoalsHighlightImage;
};
