/*
 * Builds a popup with the name of an area, its preview, a text and a button. The public
 * constructor lets the protected one create everything and then narrows the text, so a popup
 * derived through the protected one keeps the usual width.
 */
#include "view/popups/areas/AreaActivatePopup.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/levels/AreaModel.h"
#include "runtime/Numbers.h"
#include "view/components/text/UITextField.h"

AreaActivatePopup::AreaActivatePopup(const AreaModel& area)
    : AreaActivatePopup(area, Assets::strings().common.areaActivatedPopupDescription, ButtonStyle::GREEN_BIG_BUTTON,
          Assets::strings().common.buttons.continueLabel) {
    constexpr int WIDTH = 600; // two lines of equal length
    // Half of what the text leaves free is the margin on each side; y and height stay as
    // addDescriptionField set them.
    _description->setPosition(half(_contentContainer->width() - WIDTH), _description->y());
    _description->setSize(WIDTH, _description->height());
}

AreaActivatePopup::AreaActivatePopup(
    const AreaModel& area, const std::string& description, ButtonStyle style, const std::string& label)
    : AbstractStylePopup(AbstractStylePopupType::SMALL) {
    setTitle(area.name());
    addOkButton(style, label);
    _description = addDescriptionField({.height = 150});
    _description->setText(description);
    addBackgroundLine(false, 300, 1.4);
    const auto preview = create<Image>(Assets::map().textures.areaPreviews.at(area.index()));
    preview->setPosition(half(_contentContainer->width() - preview->width()), 190);
    _contentContainer->addChild(preview);
}
