/*
 * Chooses one of three coin pictures by type and passes it with the label to the base class.
 */
#include "view/components/icons/CurrencyIcon.h"

#include "assets/Assets.h"

namespace {

std::shared_ptr<Texture> textureOf(CurrencyIcon::Type type) {
    const auto& gui = Assets::common().textures.gui;
    return type == CurrencyIcon::MINI_TYPE    ? gui.currency_mini_icon
           : type == CurrencyIcon::SMALL_TYPE ? gui.currency_small_icon
                                              : gui.currency_big_icon;
}

} // namespace

// Only BIG_TYPE gets the big lettering; the other two share the small one. No prefix is set, so
// the amount stands as a bare number.
CurrencyIcon::CurrencyIcon(std::uint32_t amount, Type type, const std::string& fallbackText, bool amountAtLeft)
    : AbstractGameIcon(textureOf(type),
          {.big = type == BIG_TYPE, .amount = amount, .fallbackText = fallbackText, .amountAtLeft = amountAtLeft}) {}
