/*
 * Sets up the frame that the treasure hunt popups share; their own constructors then add pictures
 * and further messages to _contentContainer.
 */
#include "view/popups/treasureHunt/AbstractTreasureHuntPopup.h"

#include "assets/Assets.h"
#include "view/components/factories/TextFactory.h"
#include "view/popups/WideTitleComponent.h"

AbstractTreasureHuntPopup::AbstractTreasureHuntPopup(
    const std::string& title, const std::string& message, const std::string& okLabel)
    : AbstractStylePopup(AbstractStylePopupType::BIG) {
    addBackgroundLine(false, 550, 2);
    setRibbon(create<WideGreenTitleComponent>());
    setTitle(title);
    addOkButton(ButtonStyle::GREEN_SMALL_BUTTON, okLabel);
    // Leaves 150 free on both sides: a container 1200 wide gives a box of 900.
    addMessage(message, {150, 170, _contentContainer->width() - 300, 160}, 0.9, TextFactory::BROWN_DARK_COLOR);
}

// Static, because derived constructors call it for the arguments of this base, before any object
// exists to call it on.
const TreasureHuntPopupStrings& AbstractTreasureHuntPopup::texts() {
    return Assets::strings().common.popups.treasureHunt;
}

void AbstractTreasureHuntPopup::addMessage(
    const std::string& text, const Rectangle& place, double scale, std::uint32_t color) {
    const auto field = create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT, .sizeMultiplier = scale, .color = color, .wordWrap = true, .autoScale = true});
    field->setRect(place);
    field->setText(text);
    _contentContainer->addChild(field);
}
