/*
 * Adds a text to the small popup with two buttons and lets it take part in the show animation; the
 * answers are left to the base class.
 */
#include "view/popups/YesNoAlertPopup.h"

#include "view/components/text/UITextField.h"

YesNoAlertPopup::YesNoAlertPopup(
    const std::string& title, const std::string& text, const std::string& yesLabel, const std::string& noLabel)
    : AbstractYesNoPopup(AbstractStylePopupType::SMALL, title, yesLabel, noLabel) {
    const auto description = addDescriptionField({.height = 500, .sizeMultiplier = 1});
    description->setText(text);
    description->setY(235);
    _elementsAnimator.addElement(description);
}
