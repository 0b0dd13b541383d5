/*
 * Queues a picture and its description for each font, then fits the base line of those that were
 * loaded.
 */
#include "assets/FontsAssetsBundle.h"

#include "assets/UITextFonts.h"
#include "display/BitmapFont.h"
#include "display/BitmapFonts.h"
#include "runtime/Single.h"

FontsAssetsBundle::FontsAssetsBundle() : AbstractAssetsBundle("fonts", 878607) {
    for (const UITextFont& font : UITextFonts::ALL) {
        const std::string path = "fonts/{TextureSet}/" + UITextFonts::getFontName(font);
        addReference(AssetsKind::TEXTURES, path + ".png");
        addReference(AssetsKind::TEXTURES, path + ".fnt");
    }
}

void FontsAssetsBundle::onLoaded(AssetsKind, const AssetsLoader&) {
    for (const UITextFont& font : UITextFonts::ALL) {
        if (const auto loaded = single<BitmapFonts>().find(UITextFonts::getFontName(font))) {
            // The offset is given for font.size, so it is scaled: 4 at size 40 becomes 2 in a font
            // loaded at 20.
            loaded->setOffsetY(font.baseLineOffset * loaded->size() / font.size);
        }
    }
}
