#pragma once

#include "view/components/UIElement.h"

#include <optional>

class ImageScale3;
class Texture;
class UITextField;

// One goal of a level. After a game it is green or red.
class PopupGoalLine : public UIElement {
public:
    PopupGoalLine(std::shared_ptr<Texture> icon, const std::string& text, std::optional<bool> passed);

    void draw() override;

private:
    std::shared_ptr<ImageScale3> _background;
    std::shared_ptr<UITextField> _text;
};
