/*
 * Keeps one font for each pixel size and weight, and finds a typeface for each character. The
 * program's own typeface comes first; for what it lacks, Fontconfig is asked for a scalable font
 * of the machine. Both the answers and the typefaces loaded for them are kept, so that a search
 * isn't repeated for the same character and weight.
 */
#include "display/SystemFonts.h"

#include "display/SystemFont.h"
#include "display/Typeface.h"
#include "runtime/Error.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_FREETYPE_H

// The font files, which the build puts into the program.
extern "C" const char systemFontPlain[], systemFontPlainEnd[], systemFontBold[], systemFontBoldEnd[];

SystemFonts::SystemFonts() {
    FT_Library library = nullptr;
    if (FT_Init_FreeType(&library) != 0) {
        throw Error("Can't draw text in the system font");
    }
    _library = {library, FT_Done_FreeType};
    _plain = std::make_unique<Typeface>(_library, std::string_view(systemFontPlain, systemFontPlainEnd));
    _bold = std::make_unique<Typeface>(_library, std::string_view(systemFontBold, systemFontBoldEnd));
}

SystemFonts::~SystemFonts() {
    FcFini(); // what the search for typefaces of the machine keeps
}

std::shared_ptr<SystemFont> SystemFonts::find(int pixels, bool bold) {
    // Makes an empty entry if there is none, which is filled through the reference.
    auto& font = _fonts[{pixels, bold}];
    if (!font) {
        font = std::make_shared<SystemFont>(*this, pixels, bold);
    }
    return font;
}

const Typeface& SystemFonts::typefaceFor(char32_t character, bool bold) {
    if (typeface(bold).hasCharacter(character)) {
        return typeface(bold);
    }
    // Entered with the program's typeface, which stays if the search fails. Failures are thus
    // remembered as well.
    const auto [found, isNew] = _found.try_emplace({character, bold}, &typeface(bold));
    if (isNew) {
        if (const Typeface* const other = findOnMachine(character, bold)) {
            found->second = other;
        }
    }
    return *found->second;
}

const Typeface* SystemFonts::findOnMachine(char32_t character, bool bold) {
    const std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)> wanted(FcPatternCreate(), &FcPatternDestroy);
    const std::unique_ptr<FcCharSet, decltype(&FcCharSetDestroy)> characters(FcCharSetCreate(), &FcCharSetDestroy);
    FcCharSetAddChar(characters.get(), character);
    FcPatternAddCharSet(wanted.get(), FC_CHARSET, characters.get());
    FcPatternAddBool(wanted.get(), FC_SCALABLE, FcTrue);
    FcPatternAddInteger(wanted.get(), FC_WEIGHT, bold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR);
    // These two steps apply the machine's font rules and defaults, which Fontconfig expects before
    // a match.
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    FcResult result{};
    const std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)> nearest(
        FcFontMatch(nullptr, wanted.get(), &result), &FcPatternDestroy);
    FcChar8* file = nullptr;
    int index = 0;
    if (!nearest || FcPatternGetString(nearest.get(), FC_FILE, 0, &file) != FcResultMatch ||
        FcPatternGetInteger(nearest.get(), FC_INDEX, 0, &index) != FcResultMatch) {
        return nullptr;
    }
    const std::string path = reinterpret_cast<const char*>(file);
    // Many characters can come from one file, which is loaded once. After a failed load the entry
    // stays empty, and another character that leads to this file tries again.
    auto& typeface = _ofMachine[{path, index}];
    try {
        if (!typeface) {
            typeface = std::make_unique<Typeface>(_library, path, index);
        }
    } catch (const Error&) {
        return nullptr;
    }
    // Fontconfig gives the nearest font, not necessarily one with the character. The typeface is
    // kept in either case.
    return typeface->hasCharacter(character) ? typeface.get() : nullptr;
}
