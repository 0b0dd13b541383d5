/*
 * Walks through the steps of a tutorial with one step view at a time. showStep() builds the view
 * for the current index and listens to it; when that view closes, step_closeHandler() shows the
 * next one or, after the last, goes to finish(), at once or after a fade. The tutorial is held by
 * reference and has to outlive this view.
 */
#include "view/tutorials/TutorialView.h"

#include "model/tutorials/TutorialsModel.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/tutorials/AbstractTutorialStepView.h"
#include "view/tutorials/createTutorialStepView.h"

void TutorialView::showFirstStep() {
    // Needs at least one step, since showStep() doesn't check the index.
    showStep();
    _currentStepView->setAlpha(0);
    tween(*_currentStepView, {{ALPHA, 1}}, 0.3);
}

void TutorialView::draw() {
    UIElement::draw();
    if (_currentStepView) {
        _currentStepView->setSize(width(), height());
    }
}

void TutorialView::showStep() {
    _currentStepView = createTutorialStepView(_tutorial.steps[_currentStepIndex], _game);
    _currentStepView->closeDelegate.addFunction<&TutorialView::step_closeHandler>(this);
    _currentStepView->targetLostDelegate.addFunction({lifetime(), [this] { targetLostDelegate.call(); }});
    addChild(_currentStepView);
    // Gives the new step its size before it is shown, instead of waiting for the next draw.
    draw();
    _currentStepView->show();
}

void TutorialView::step_closeHandler() {
    if (_currentStepIndex + 1 < _tutorial.steps.size()) {
        _currentStepView->removeFromParent();
        ++_currentStepIndex;
        showStep();
        return;
    }
    _currentStepView->closeDelegate.removeAll(); // once is enough
    if (_tutorial.skipFadeOutOnFinish) {
        finish();
    } else {
        _currentStepView->touchSignal().removeAll(); // which it goes on keeping from the game
        tween(*_currentStepView, {{ALPHA, 0}}, 0.1,
            {.curve = "easeInQuad", .onDone = Callback<>::to<&TutorialView::finish>(this)});
    }
}

void TutorialView::finish() {
    // The listeners or the parent may let go of the last reference to this view, so it holds
    // itself until the method has ended.
    const auto keep = shared_from_this();
    closeDelegate.call();
    removeFromParent();
}
