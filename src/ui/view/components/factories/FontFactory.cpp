/*
 * Turns digit pictures from an atlas into bitmap fonts, registered globally under their texture
 * prefix. registerSpecialFont() must run before getSpecialFontTextSprite() can find the font, and
 * unregisterSpecialFont() undoes it. The tallest digit's height is kept beside it under the same
 * prefix for heightOf().
 */
#include "view/components/factories/FontFactory.h"

#include "display/BitmapFont.h"
#include "display/BitmapFonts.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "runtime/Numbers.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"
#include "util/StageHelper.h"

#include <algorithm>

const SpecialFont FontFactory::BLUE_SMALL_FONT{"num_blue_small_", 10, 0.825};
const SpecialFont FontFactory::RED_BIG_FONT{"num_red_big_", 10, 0.775};
const SpecialFont FontFactory::MAP_LEVEL_BUTTONS_FONT{"map_hud_level_button_num_", 10, 0.775};
const SpecialFont FontFactory::GAME_POINTS_FONT{"tile_points_font_", 10, 0.775};

void FontFactory::registerSpecialFont(const TextureAtlas& atlas, const SpecialFont& font) {
    const auto digits = std::make_shared<BitmapFont>();
    // Starts from 0 on a repeated registration too. The reference stays valid through the loop, as
    // map entries don't move.
    double& height = _heights[font.texturePrefix] = 0;
    const int correction = toInt32(font.verticalCorrection * StageHelper::scaleFactor());
    for (const std::string& name : atlas.names(font.texturePrefix)) {
        const auto texture = atlas.texture(name);
        height = std::max(height, texture->height());
        digits->addGlyph(
            static_cast<char32_t>(name.back()), {.texture = texture,
                                                    .offsetY = correction - half(texture->height()) * 1.0,
                                                    .advance = texture->width() * font.characterDistanceFactor});
    }
    single<BitmapFonts>().add(font.texturePrefix, digits);
}

void FontFactory::unregisterSpecialFont(const SpecialFont& font) {
    single<BitmapFonts>().remove(font.texturePrefix);
    _heights.erase(font.texturePrefix);
}

double FontFactory::heightOf(const SpecialFont& font) const {
    const auto height = _heights.find(font.texturePrefix);
    return height == _heights.end() ? 0 : height->second;
}

std::shared_ptr<TextField> FontFactory::getSpecialFontTextSprite(
    const SpecialFont& font, const std::string& text, double width, double height, HorizontalAlign hAlign) const {
    const auto digits = single<BitmapFonts>().find(font.texturePrefix);
    if (!digits) {
        ErrorFactory::reportFontIsNotRegisteredError("FontFactory", font.texturePrefix);
        // Callers must be ready for null.
        return nullptr;
    }
    auto field = create<TextField>(width, height, text);
    field->setFont(digits, digits->size());
    field->setWordWrap(false);
    field->setColor(0xFFFFFF);
    field->setHorizontalAlign(hAlign);
    return field;
}
