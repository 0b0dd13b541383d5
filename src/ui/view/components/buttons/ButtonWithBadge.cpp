#include "view/components/buttons/ButtonWithBadge.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "view/components/factories/TextFactory.h"

ButtonWithBadge::ButtonWithBadge(std::shared_ptr<Texture> texture, Point badgePosition, const Options& options)
    : Button(std::move(texture), options),
      _badgeField(TextFactory::createField(UITextFonts::SMALL_FONT, TextFactory::WHITE_COLOR)) {
    const auto circle = create<Image>(Assets::common().textures.gui.amount_small_circle);
    _badge->addChild(circle);
    _badgeField->setRect({-5, -3, circle->width() + 7, circle->height() + 10});
    _badge->addChild(_badgeField);
    _badge->setPosition(badgePosition.x, badgePosition.y);
    container().addChild(_badge);
    setBadgeCount(0);
}

void ButtonWithBadge::setBadgeCount(std::uint32_t count) {
    _badge->setVisible(count > 0);
    _badgeField->setText(count < 100 ? std::to_string(count) : "...");
}
