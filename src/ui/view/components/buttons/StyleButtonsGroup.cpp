/*
 * Keeps buttons in a horizontal layout and calls draw() after each change to the row or its gap.
 * Buttons made here and buttons from outside both enter through addCustomButtonAt().
 */
#include "view/components/buttons/StyleButtonsGroup.h"

#include "view/components/layouts/HorizontalLayout.h"

StyleButtonsGroup::StyleButtonsGroup(int gap) { setLayout(std::make_unique<HorizontalLayout>(gap)); }

void StyleButtonsGroup::setGap(int gap) {
    setLayout(std::make_unique<HorizontalLayout>(gap));
    draw();
}

std::shared_ptr<StyleButton> StyleButtonsGroup::addAt(ButtonStyle style, int index, double sizeMultiplier) {
    auto button = create<StyleButton>(style, sizeMultiplier);
    addCustomButtonAt(button, index);
    return button;
}

void StyleButtonsGroup::addCustomButtonAt(std::shared_ptr<Button> button, int index) {
    // Set here rather than in addAt(), so that custom buttons get it too.
    button->setPreventMultiTap(true);
    addChildAt(std::move(button), index);
    draw();
}

void StyleButtonsGroup::removeButton(Button& button) {
    removeChild(button);
    draw();
}
