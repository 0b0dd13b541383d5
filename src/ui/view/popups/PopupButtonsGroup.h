#pragma once

#include "view/components/buttons/StyleButtonsGroup.h"

// The row of buttons at the foot of a popup. Its position is that of the middle of its upper edge.
class PopupButtonsGroup : public StyleButtonsGroup {
public:
    static constexpr Point ICON_CORRECTION{-15, 0};

    std::shared_ptr<StyleButton> addButton(ButtonStyle style, const std::string& label,
        std::shared_ptr<DisplayObject> icon = {}, double sizeMultiplier = 1);
    std::shared_ptr<StyleButton> addButtonAt(ButtonStyle style, const std::string& label, int index,
        std::shared_ptr<DisplayObject> icon = {}, double sizeMultiplier = 1);
    void addCustomButton(std::shared_ptr<Button> button);

    // Buttons of different heights stand on one line, and their labels are of one size: that of the smallest.
    void draw() override;
};
