#include "view/components/UIElementWithOrientation.h"

#include "util/StageHelper.h"

UIElementWithOrientation::UIElementWithOrientation() : _portraitMode(StageHelper::isOrientationPortrait()) {
    StageHelper::orientationChangedDelegate().addFunction<&UIElementWithOrientation::orientation_changedHandler>(
        this);
}

void UIElementWithOrientation::setPortraitMode(bool portraitMode) {
    StageHelper::orientationChangedDelegate().removeFunction<&UIElementWithOrientation::orientation_changedHandler>(
        this);
    _portraitMode = portraitMode;
    draw();
}

void UIElementWithOrientation::orientation_changedHandler(bool portrait) {
    _portraitMode = portrait;
    draw();
}
