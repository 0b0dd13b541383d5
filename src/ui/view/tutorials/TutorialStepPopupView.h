#pragma once

#include "view/tutorials/AbstractTutorialStepView.h"

class AnimationAndTextPopup;

// Explains in a popup of its own, which no other popup can push back. Its button ends the step.
class TutorialStepPopupView : public AbstractTutorialStepView {
public:
    using AbstractTutorialStepView::AbstractTutorialStepView;

    void show() override;
    void draw() override;

protected:
    void build() override;

private:
    void popup_shownHandler() { AbstractTutorialStepView::show(); }
    void popup_okHandler();

    std::shared_ptr<AnimationAndTextPopup> _popup;
};
