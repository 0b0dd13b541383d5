#pragma once

#include "view/components/UIElement.h"

class StyleButton;
class UITextField;

// Stands where friends would be, and says what the player has to do first: a sentence above a button.
class AbstractActionRequiredView : public UIElement {
public:
    // The player hasn't done it yet.
    virtual bool isRequired() const = 0;

    void setDescriptionColor(std::uint32_t color);

    void draw() override;

protected:
    AbstractActionRequiredView(std::shared_ptr<StyleButton> button, const std::string& description);

    virtual void buttonHandler() = 0;

    StyleButton& button() const { return *_button; }

private:
    std::shared_ptr<StyleButton> _button;
    std::shared_ptr<UITextField> _descriptionField;
};
