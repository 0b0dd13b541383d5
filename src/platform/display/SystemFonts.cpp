#include "display/SystemFonts.h"

#include "display/SystemFont.h"
#include "runtime/Error.h"

#include <ft2build.h>
#include FT_FREETYPE_H

SystemFonts::SystemFonts() {
    FT_Library library = nullptr;
    if (FT_Init_FreeType(&library) != 0) {
        throw Error("Can't draw text in the system font");
    }
    _library = {library, FT_Done_FreeType};
}

std::shared_ptr<SystemFont> SystemFonts::find(int pixels, bool bold) {
    auto& font = _fonts[{pixels, bold}];
    if (!font) {
        font = std::make_shared<SystemFont>(_library, pixels, bold);
    }
    return font;
}
