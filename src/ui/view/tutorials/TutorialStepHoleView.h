#pragma once

#include "runtime/Timers.h"
#include "view/tutorials/AbstractTutorialStepView.h"

class SkeletonAnimationWrapper;

// Points at something on the screen through a hole, and passes the player's tap on to it. The hole follows its target.
class TutorialStepHoleView : public AbstractTutorialStepView {
public:
    explicit TutorialStepHoleView(const TutorialStepData& data);

    void show() override;
    void draw() override;

    const Rectangle& holeRect() const { return _currentHoleRect; }

protected:
    void build() override;
    virtual std::shared_ptr<UIElement> createHoleFrame();
    virtual void drawHoleFrame(UIElement& frame);
    void drawHoles(TutorialVeil& veil) override;
    void tapHandler(const Touch& touch) override;

    Rectangle getReference(TutorialPlacementData::Type type) const override;
    double getOffsetScale() const override;

    // From now on the hole follows its target, and soon takes taps.
    virtual void armInteraction();

    // None when it has left the screen.
    DisplayObject* findTarget() const;
    // Lets the target have the tap.
    virtual void interactWithObject(const Touch& touch);
    // After the time that the step waits.
    void closeCurrentStep();

    // Frame and arrow would cover a small target.
    double decorationScale() const;

    Rectangle _currentInteractiveObjectRect;
    Rectangle _currentHoleRect;

private:
    void frameHandler();
    void drawHoleArrow();
    static Rectangle rectOf(const DisplayObject& target);

    bool interacts() const { return !_data.objectToInteract.empty(); }

    std::shared_ptr<UIElement> _holeFrame;
    std::shared_ptr<SkeletonAnimationWrapper> _holeArrow;
    double _armedAt = 0; // by the timers of the frame clock
    bool _interacted = false;
};
