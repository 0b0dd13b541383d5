#pragma once

#include "assets/UITextFonts.h"
#include "view/components/UIElement.h"
#include "view/components/text/UITextFieldValueAnimator.h"

class Button;
class Texture;
class UITextField;

// A panel with an icon at its left end and a value that counts up and down, such as the player's coins. With a
// handler the whole panel is a button, which shows a plus.
class IconAndValueGroup : public UIElement {
public:
    struct Options {
        UITextFont font = UITextFonts::BIG_FONT;
        double fontScale = 0.85;
        bool autoScale = true;
        bool showIconNumber = false; // a second number, on the icon
        Callback<> addHandler = {};
    };

    IconAndValueGroup(std::shared_ptr<Texture> icon, const Options& options);

    void setText(const std::string& text); // in place of a value
    void setValue(std::uint32_t value); // the first is shown at once
    void setIconNumber(std::uint32_t number);

    void allowAddButton() { setAddButtonAllowed(true); }
    void denyAddButton() { setAddButtonAllowed(false); }

private:
    void setAddButtonAllowed(bool allowed);
    void addPlus();
    void addButton_triggeredHandler();
    void addIcon(std::shared_ptr<Texture> texture, bool withNumber);

    Callback<> _addHandler;
    std::shared_ptr<Button> _addButton;
    std::shared_ptr<UITextField> _valueField;
    std::shared_ptr<UITextField> _iconNumberField;
    std::unique_ptr<UITextFieldValueAnimator> _valueAnimator;
};
