#include "view/popups/areas/AreaActivatePopup.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/levels/AreaModel.h"
#include "runtime/Numbers.h"
#include "view/components/factories/TextFactory.h"

AreaActivatePopup::AreaActivatePopup(const AreaModel& area)
    : AreaActivatePopup(area, Assets::strings().common.areaActivatedPopupDescription, ButtonStyle::GREEN_BIG_BUTTON,
          Assets::strings().common.buttons.continueLabel) {}

AreaActivatePopup::AreaActivatePopup(
    const AreaModel& area, const std::string& description, ButtonStyle style, const std::string& label)
    : AbstractStylePopup(AbstractStylePopupType::SMALL) {
    constexpr int TEXT_WIDTH = 600;
    setTitle(area.name());
    addOkButton(style, label);
    const auto text = addDescriptionField({.height = 150, .color = TextFactory::BROWN_COLOR});
    text->setPosition(half(_contentContainer->width() - TEXT_WIDTH), text->y());
    text->setSize(TEXT_WIDTH, text->height());
    text->setText(description);
    addBackgroundLine(false, 300, 1.4);
    const auto preview = create<Image>(Assets::map().textures.areaPreviews.at(area.index()));
    preview->setPosition(half(_contentContainer->width() - preview->width()), 190);
    _contentContainer->addChild(preview);
}
