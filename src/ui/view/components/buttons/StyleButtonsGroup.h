#pragma once

#include "view/components/UIElementWithEffect.h"
#include "view/components/buttons/StyleButton.h"

// A row of buttons that closes up when one comes or goes. Each ignores a second tap right after the first.
class StyleButtonsGroup : public UIElementWithEffect {
public:
    explicit StyleButtonsGroup(int gap = 30);

    void setGap(int gap);

    std::shared_ptr<StyleButton> addAt(ButtonStyle style, int index, double sizeMultiplier = 1);
    void addCustomButtonAt(std::shared_ptr<Button> button, int index);
    void removeButton(Button& button);
};
