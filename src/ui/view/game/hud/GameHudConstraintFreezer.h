#pragma once

#include "view/components/UIElement.h"

class AbstractConstraintModel;
class SkeletonAnimationWrapper;
class UITextField;

// Ice over a frozen limit. Each pair cracks it, and tells how many more it takes.
class GameHudConstraintFreezer : public UIElement {
public:
    explicit GameHudConstraintFreezer(AbstractConstraintModel& constraint);

private:
    void constraint_frozenStateChangedHandler();

    void playOnce(const char* animation);
    void thaw();
    void showText(const std::string& text);

    AbstractConstraintModel& _constraint;
    bool _frozen = false;
    std::shared_ptr<SkeletonAnimationWrapper> _ice;
    std::shared_ptr<UITextField> _text;
};
