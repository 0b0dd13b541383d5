/*
 * Builds a font's name from size and border, as in "GameFont_Bordered_50".
 */
#include "assets/UITextFonts.h"

#include "util/sprintf.h"

std::string UITextFonts::getFontName(const UITextFont& font) {
    return util::sprintf(font.bordered ? "GameFont_Bordered_%d" : "GameFont_%d", font.size);
}
